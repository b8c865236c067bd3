/*
 * Makes a camera follow an animated object. Open and Return only set the animator's flags and
 * switch the following on; the animation does the moving, and Frame copies its pose to the camera.
 * Until Init has supplied both transforms, Frame leaves the camera alone.
 */
#include "game/scene/preview/BoosterCameraController.h"

#include "engine/motion/Animator.h"
#include "engine/render/Camera.h"
#include "libs/logging/CustomLog.h"

namespace scene {

Ref<Animator> BoosterCameraController::animation() {
  if (!_animation) _animation = object().GetInChildren<Animator>(Inactive::included);
  return _animation;
}

void BoosterCameraController::Init(const Ref<Camera>& controlledCamera) {
  _cameraTransform = &controlledCamera->transform();
  // The animator's first child leads the camera. If there is none, the animator's own object does.
  Ref<SceneObject> rider = animation()->object().child(0);
  _anchorTransform = rider ? &rider->transform() : &animation()->transform();
}

void BoosterCameraController::Open() { Move(true); }
void BoosterCameraController::Return() { Move(false); }

void BoosterCameraController::Move(bool opens) {
  _isActive = true;
  CustomLog::LogWarning(opens ? "BoosterCameraController Open" : "BoosterCameraController Close");
  // The two flags are set to opposite values, so that the previous direction is cleared when a new
  // one starts.
  animation()->SetBool(_openKey, opens);
  animation()->SetBool(_closeKey, !opens);
}

void BoosterCameraController::Frame() {
  if (_isActive && _cameraTransform && _anchorTransform)
    _cameraTransform->SetPose(_anchorTransform->position(), _anchorTransform->rotation());
}

}  // namespace scene
