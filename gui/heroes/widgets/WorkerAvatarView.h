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

// A building's worker, with the building's level and products. In templates it is `workerAvatar`.
class WorkerAvatarView final : public UIElement {
 public:
  // If `hideIfLocked` is true, a padlock replaces a worker whose building is locked.
  void Init(const town::ITownBuilding& building, bool hideIfLocked);
  void InitOtherPlayer(const town::ITownBuilding& building, int32_t level);
  // Call this after Init or InitOtherPlayer. `positive` and `negative` colour the level as a gain or a loss.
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
