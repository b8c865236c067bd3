#pragma once

#include "core/settings/UserLocalSettingsValue.h"
#include "engine/motion/Tween.h"
#include "game/scene/camera/CameraModeSettings.h"
#include "libs/base/Event.h"

namespace scene {

class CameraControll;

// Moves the camera for the CameraManager, and remembers one position to go back to. Moves with a duration of
// 0 are over when the function returns.
class CameraMover final : public Component {
 public:
  // Raised while the root of the rig moves, and when it has arrived. Not raised by TeleportToPoint and
  // RotateToPoint.
  Event<> onCameraMoveUpdate, onCameraMoveComplete;

  ShopScreenMode lastScreenMode() const { return _lastScreeMode; }

  // ---- moves without an animation
  void SetToStand(const Vector3& position, Vector2 rotate, float distance);
  void SetCameraDistance(float distance);

  // ---- positions. A function that gets a null pointer doesn't move the camera.
  // Most screen modes only tilt the camera. The mode `Expand` also moves it. When `Expand` ends, the camera
  // moves back.
  void MoveToScreenMode(const ScreenMode& preset);
  void MoveToCustomer(ScreenMode* preset, const Vector3& customerPoint, bool saveStartPosition);
  void MoveFromCustomer(const ScreenMode* preset);
  void MoveFromLastPosition(const ScreenMode* preset);
  void RotateToWindow(const ScreenMode& preset);

  void SaveCurrentCamera();
  // Saves the camera's position, but not its pitch, into the preset. Returns false if the camera isn't in the
  // preset's mode.
  bool SaveCurrentCamera(ScreenMode& preset) const;
  SavedCameraSettings GetCameraSettings(const ScreenMode& preset) const;

  // ---- moves over the floor
  void MoveToPoint(Vector2 point) { MoveToPoint(point, _simpleMoveDuration); }
  void MoveToPoint(Vector2 point, float moveTime);
  void TeleportToPoint(Vector2 point);
  void RotateToPoint(Vector2 point);

 private:
  void MoveTo(const SavedCameraSettings& stand, float duration, Ease curve);
  void MoveRooTStand(const Vector3& position, Vector2 rotate, float duration, Ease curve);
  void ChangeCameraAngle(Vector2 rotate, float duration, Ease curve);
  void ChangeCameraDistance(float distance, float duration, Ease curve);
  void FollowRoot(Tween move, Ease curve);

  AUTHORED(Transform, _camRootPositions);
  AUTHORED(Transform, _camAngle);
  AUTHORED(Transform, _camPositions);
  AUTHORED(CameraControll, _cameraControll);
  SETTING(Ease, _simpleMoveEase, Ease::inOutQuad);
  SETTING(float, _simpleMoveDuration, 1);
  // How much lower the camera looks, to show a customer above the trade window.
  SETTING(float, _roomForCounterWindow, 0);

  ShopScreenMode _lastScreeMode = ShopScreenMode::None;
  SavedCameraSettings _last;
  Tween _tweener;  // moves the root of the rig
  Tween _wayBack;  // the move back from a customer
};

}  // namespace scene
