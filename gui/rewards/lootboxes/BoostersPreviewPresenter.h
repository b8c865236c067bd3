#pragma once

#include <optional>

#include "gui/controls/previews/PreviewItemPresenter.h"
#include "libs/base/Delegate.h"

namespace scene {
class BoosterCameraController;
}

namespace rewards_gui {

class BoosterView;

// Controls the 3D scene that shows the selected loot box. When the box opens, the camera moves towards it.
class BoostersPreviewPresenter final : public Tracked {
 public:
  void ShowScene();
  void HideScene();
  void SetBooster(const std::string& ident);  // an empty ident removes the box

  // Play the opening, and call the listener when the rewards must appear. If the box can't be animated, these
  // two return false and don't call it.
  bool Open(const std::string& ident, Delegate<> onOpen);
  bool OpenWithMegaReward(const std::string& ident, Delegate<> onGrandOpened);
  void StopCameraControl();

  // The point in the 3D scene where the rewards come out.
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
