/*
 * Places the three levels of the camera's rig, either at once or by tweens: the root takes
 * position and yaw, the second level the pitch, the third the distance along z. The events for
 * progress and arrival come from the root's level alone, so full moves start it last.
 * `_lastScreeMode` records the current mode, and `_last` holds the view to return to after Expand
 * or a customer. That view must therefore be saved before such a move begins.
 */
#include "game/scene/camera/CameraMover.h"

#include "engine/motion/Tweens.h"
#include "game/scene/camera/CameraControll.h"

namespace scene {
namespace {

// How far the point that the camera looks at lies below the bubble, before the room for the
// counter window is added.
constexpr float BubbleAboveView = 0.75f;

}  // namespace

// ---- moving the camera's rig

void CameraMover::FollowRoot(Tween move, Ease curve) {
  // Only one move over the floor may run. Two would pull the root to different places, and each
  // would report its own arrival.
  _tweener.Kill();
  _tweener =
      move.SetEase(curve).EndWith(this).OnUpdate([this] { onCameraMoveUpdate.Raise(); }).OnComplete([this] {
        onCameraMoveComplete.Raise();
      });
}

void CameraMover::MoveRooTStand(const Vector3& position, Vector2 rotate, float duration, Ease curve) {
  if (duration > 0) {
    // Starts the turn first, so that listeners of the move see both changes.
    TweenLocalRotate(_camRootPositions, {0, rotate.y, 0}, duration).SetEase(curve);
    return FollowRoot(TweenLocalMove(_camRootPositions, position, duration), curve);
  }
  // Otherwise a running move would drag the root away again in the next frame. Both events follow
  // before the method returns, so listeners must be added before the call.
  _tweener.Kill();
  _camRootPositions->SetLocalPosition(position);
  _camRootPositions->SetLocalEuler({0, rotate.y, 0});
  onCameraMoveUpdate.Raise();
  onCameraMoveComplete.Raise();
}

// Uses only the pitch, `rotate.x`; the yaw in the same pair belongs to the root.
void CameraMover::ChangeCameraAngle(Vector2 rotate, float duration, Ease curve) {
  if (duration > 0)
    TweenLocalRotate(_camAngle, {rotate.x, 0, 0}, duration).SetEase(curve);
  else
    _camAngle->SetLocalEuler({rotate.x, 0, 0});
}

void CameraMover::ChangeCameraDistance(float distance, float duration, Ease curve) {
  if (duration > 0)
    TweenLocalMove(_camPositions, Axis::z, distance, duration).SetEase(curve);
  else
    _camPositions->SetLocalPosition({0, 0, distance});
}

// Moves the root of the rig last, because its arrival raises onCameraMoveComplete.
void CameraMover::MoveTo(const SavedCameraSettings& stand, float duration, Ease curve) {
  // Stops earlier moves, which could end after the new one and leave the camera in the wrong place.
  for (const Ref<Transform>& level : {_camRootPositions, _camAngle, _camPositions}) KillTweensOf(level);
  ChangeCameraAngle(stand.rotation, duration, curve);
  ChangeCameraDistance(stand.distance, duration, curve);
  MoveRooTStand(stand.position, stand.rotation, duration, curve);
}

// ---- moves without an animation

void CameraMover::SetToStand(const Vector3& position, Vector2 rotate, float distance) {
  KillTweensOf(_camRootPositions);
  KillTweensOf(_camAngle);
  ChangeCameraAngle(rotate, 0, Ease::linear);
  SetCameraDistance(distance);
  // The camera control keeps a distance of its own and has to be told the new one. This happens
  // before the root is placed, because that raises the events.
  _cameraControll->SetStartDistance(distance);
  MoveRooTStand(position, rotate, 0, Ease::linear);
}

void CameraMover::SetCameraDistance(float distance) {
  KillTweensOf(_camPositions);
  ChangeCameraDistance(distance, 0, Ease::linear);
}

// ---- positions

void CameraMover::MoveToScreenMode(const ScreenMode& preset) {
  ShopScreenMode before = std::exchange(_lastScreeMode, preset.mode);
  // Asking for the current mode again neither restarts its move nor, in Expand, saves the expanded
  // view as the one to return to.
  if (before == preset.mode) return;
  if (preset.mode == ShopScreenMode::Expand) {
    SaveCurrentCamera();
    MoveTo({preset.position, preset.rotation, preset.distance}, preset.duration, preset.curveType);
  } else if (before == ShopScreenMode::Expand) {
    MoveFromLastPosition(&preset);
  } else {
    // Between other modes only the pitch changes, so the player keeps the place, yaw and distance
    // that he has chosen.
    ChangeCameraAngle(preset.rotation, preset.duration, preset.curveType);
  }
}

void CameraMover::MoveToCustomer(ScreenMode* preset, const Vector3& customerPoint, bool saveStartPosition) {
  if (saveStartPosition) SaveCurrentCamera();
  _lastScreeMode = ShopScreenMode::Customer;
  if (!preset) return;
  // Writes into the shared preset, so each customer replaces the position of the one before. With
  // 0.25 as room for the window, a bubble at height 3 gives 3 - (0.75 + 0.25) = 2.
  preset->position = customerPoint - Vector3::Up() * (BubbleAboveView + _roomForCounterWindow);
  // Keeps the present yaw, so the camera approaches the customer without turning.
  preset->rotation.y = _camRootPositions->localEuler().y;
  MoveTo({preset->position, preset->rotation, preset->distance}, preset->duration, preset->curveType);
}

void CameraMover::MoveFromCustomer(const ScreenMode* preset) {
  _lastScreeMode = ShopScreenMode::Shop;
  MoveFromLastPosition(preset);
  // Remembers this move separately, because `_tweener` is reused by later ones. While it runs,
  // GetCameraSettings answers with the saved view instead of a point on the way.
  _wayBack = _tweener;
}

void CameraMover::MoveFromLastPosition(const ScreenMode* preset) {
  if (!preset) return;
  // Place, yaw and distance are the saved ones, the pitch is the mode's. A view saved with pitch
  // 50 and yaw 45 returns as 35 and 45 if the preset has pitch 35.
  MoveTo({_last.position, {preset->rotation.x, _last.rotation.y}, _last.distance}, preset->duration,
         preset->curveType);
}

// Leaves the root alone, so neither of the mover's events is raised.
void CameraMover::RotateToWindow(const ScreenMode& preset) {
  ChangeCameraAngle(preset.rotation, preset.duration, Ease::linear);
  ChangeCameraDistance(preset.distance, preset.duration, Ease::linear);
}

void CameraMover::SaveCurrentCamera() {
  _last = {_camRootPositions->localPosition(),
           {_camPositions->euler().x, _camRootPositions->localEuler().y},
           _camPositions->localPosition().z};
}

bool CameraMover::SaveCurrentCamera(ScreenMode& preset) const {
  // Refuses if the camera is in another mode, whose view would otherwise end up in this preset.
  if (_lastScreeMode != preset.mode) return false;
  SavedCameraSettings stand = GetCameraSettings(preset);
  preset.position = stand.position;
  preset.rotation = stand.rotation;
  preset.distance = stand.distance;
  return true;
}

// Takes the pitch from the preset and not from the rig, so a half-finished tilt is never stored.
SavedCameraSettings CameraMover::GetCameraSettings(const ScreenMode& preset) const {
  // Returns the position before a customer's close-up, so that the camera won't return to the close-up.
  if (_lastScreeMode == ShopScreenMode::Customer || _wayBack.isActive())
    return {_last.position, {preset.rotation.x, _last.rotation.y}, _last.distance};
  return {_camRootPositions->position(),
          {preset.rotation.x, _camRootPositions->localEuler().y},
          _camPositions->localPosition().z};
}

// ---- moves over the floor

void CameraMover::MoveToPoint(Vector2 point, float moveTime) {
  // The second coordinate of a floor point is z, and the height stays: (3, 7) with the root at
  // height 1 becomes (3, 1, 7).
  Vector3 goal(point.x, _camRootPositions->position().y, point.y);
  FollowRoot(TweenMove(_camRootPositions, goal, moveTime), _simpleMoveEase);
}

void CameraMover::TeleportToPoint(Vector2 point) {
  // Raises neither event, unlike the animated move.
  _camRootPositions->SetPosition({point.x, _camRootPositions->position().y, point.y});
}

void CameraMover::RotateToPoint(Vector2 point) {
  // Turns the root without touching `_tweener`, so a move over the floor goes on meanwhile.
  // `point.x` is ignored.
  TweenLocalRotate(_camRootPositions, {_camRootPositions->euler().x, point.y, 0}, _simpleMoveDuration)
      .SetEase(_simpleMoveEase);
}

}  // namespace scene
