#pragma once

#include <optional>

#include "gui/controls/previews/PreviewItemPresenter.h"
#include "libs/base/Delegate.h"

namespace scene {
class BoosterCameraController;
}

namespace rewards_gui {

class BoosterView;

// The 3D stage of the loot boxes, with the current box and a camera that follows its opening.
class BoostersPreviewPresenter final : public Tracked {
 public:
  void ShowScene();
  void HideScene();
  void SetBooster(const std::string& ident);  // an empty ident removes the box

  // If the opening can't be shown, these two return false and don't call the listener.
  bool Open(const std::string& ident, Delegate<> onOpen);
  bool OpenWithMegaReward(const std::string& ident, Delegate<> onGrandOpened);
  void StopCameraControl();

  // Returns the point of the stage where the rewards come out.
  Vector3 GetBoosterViewPosition() const;

 private:
  bool BeginOpening(const std::string& ident);

  std::string _currentBoosterIdent;
  int32_t _taskId = -1;
  Ref<BoosterView> _boosterView;
  bool _isOpened = false;
  std::optional<PreviewItemPresenter> _previewPresenter;
  Ref<scene::BoosterCameraController> _boosterCameraController;
};

}  // namespace rewards_gui
