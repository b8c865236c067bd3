#pragma once

#include <vector>

#include "engine/ui/UIElement.h"
#include "game/data/ResourceType.h"

namespace engine {
class CanvasGroup;
class RawImage;
class Text;
}  // namespace engine
namespace town {
class ITownBuilding;
}
namespace town_gui {
class FactoryResourceView;
}

namespace heroes_gui {

// The portrait of a building's worker, with its level and what it makes. In templates it is `workerAvatar`.
class WorkerAvatarView final : public UIElement {
 public:
  // With `hideIfLocked`, a worker whose requirements aren't met shows a padlock.
  void Init(const town::ITownBuilding& building, bool hideIfLocked);
  void InitOtherPlayer(const town::ITownBuilding& building, int32_t level);
  // Call ShowLevel after Init or InitOtherPlayer. `positive` and `negative` choose the colour of the level.
  void ShowLevel(bool positive, bool negative);
  void SetVisible(bool isVisible);

 private:
  void ShowWorker(const town::ITownBuilding& building, int32_t level, const std::vector<ResourceType>& made);

  AUTHORED(CanvasGroup, _canvasGroup);
  AUTHORED(SceneObject, _lockedGroup);
  AUTHORED(SceneObject, _workerGroup);
  AUTHORED(RawImage, _workerIcon);
  AUTHORED_LIST(town_gui::FactoryResourceView, _resourceViews, 2);
  AUTHORED(SceneObject, _levelGroup);
  AUTHORED(Text, _levelText);
  int32_t _level = 0;
};

}  // namespace heroes_gui
