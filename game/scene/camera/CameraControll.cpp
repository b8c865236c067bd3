/*
 * Moves, turns and zooms the camera by touch or wheel and lets it glide on afterwards. The drag
 * handlers only store what the fingers did; LateFrame applies it once in a frame and then lets the
 * camera glide if no finger is down. Dragging and turning act on `_cameraRoot`, while zooming
 * changes `_distance`, the camera's local z. Moves and zooms are clamped to the current limits.
 * PlayAnimation lends the camera to a clip, and StopAnimation puts it back.
 */
#include "game/scene/camera/CameraControll.h"

#include <algorithm>
#include <numbers>

#include "core/input/RaycastForwarder.h"
#include "engine/input/Input.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/render/Camera.h"
#include "engine/scene/Physics.h"
#include "libs/base/Clock.h"

namespace scene {
namespace {

constexpr float MaxRaycastDistance = 3000;
constexpr float MouseTurn = 180;  // degrees for a drag across the screen
constexpr std::string_view RaycastFloorLayer = "Floor";

// How far a finger has moved towards the middle between the two fingers; 0 if it has moved mostly sideways.
float Inwards(const PointerEvent& finger, Vector2 middle) {
  Vector2 outwards = (finger.position - middle).normalized();
  // 0.6 is a cosine: the finger must move within about 53 degrees of the line through both
  // fingers. The minus sign makes inward movement positive.
  return std::abs(Dot(outwards, finger.delta.normalized())) > 0.6f ? -Dot(outwards, finger.delta) : 0;
}

}  // namespace

void CameraControll::Started() {
  Ref<RaycastForwarder> touches = RaycastForwarder::instance();
  touches->OnClickDown.Add(this, &CameraControll::OnClickDownImpl);
  touches->OnClickUp.Add(this, &CameraControll::ClickUpImpl);
  touches->OnDrag.Add(this, &CameraControll::DragImpl2);
  touches->OnMultiDrag.Add(this, &CameraControll::MultiDragImpl);
  touches->OnNoTouches.Add(this, &CameraControll::OnNoTouches);
  touches->OnScroll.Add(this, &CameraControll::OnScroll);
}

float CameraControll::Angle(Vector2 pos1, Vector2 pos2) {
  Vector2 direction = pos2 - pos1;
  // atan2 yields -180 to 180 degrees, and Repeat wraps that to 0 to 360. Straight down, (0, -1),
  // gives 270 instead of -90.
  return Repeat(std::atan2(direction.y, direction.x) * 180 / std::numbers::pi_v<float>, 360);
}

// ---- the camera's limits

float CameraControll::distancePercent() const {
  // 0 at `from` and 1 at `to`. From -10 to -50, a distance of -30 gives -20 / -40 = 0.5. An empty
  // interval counts as 1, which avoids dividing by zero.
  return !_zoom || _zoom->from == _zoom->to ? 1 : (_distance - _zoom->from) / (_zoom->to - _zoom->from);
}

void CameraControll::SetStartDistance(float distance) {
  _distance = distance;
  ClampCameraZoom();
}

void CameraControll::SetBoundSettings(const CameraInterval& x, const CameraInterval& y, bool hasDynamicBound,
                                      float dynamicBoundZoomMultiplicator, float dragGravity,
                                      float zoomGravity) {
  // A glide from before must not carry on under the new limits and gravity.
  CancelInertia();
  _bounds = {x, y};
  _dragGravity = dragGravity;
  _zoomGravity = zoomGravity;
  // If both intervals are single points, there is nowhere to go, and drags, turns and zooms are
  // all ignored.
  _staticCamera = x.from == x.to && y.from == y.to;
  // The last dynamic bounds are remembered separately, so they return after settings that don't
  // use them.
  _dynamicBounds = hasDynamicBound ? _lastDynamicBounds : std::nullopt;
  _boundZoomCoef = dynamicBoundZoomMultiplicator;
}

void CameraControll::SetDynamicBoundSettings(const std::optional<CameraInterval>& x,
                                             const std::optional<CameraInterval>& y) {
  if (x && y) _dynamicBounds = _lastDynamicBounds = {*x, *y};
}

void CameraControll::SetAdditionalBoundsSettings(const std::optional<CameraInterval>& x,
                                                 const std::optional<CameraInterval>& y) {
  _additionalBounds = {x.value_or(CameraInterval()), y.value_or(CameraInterval())};
}

void CameraControll::ClampStartPositionToSceneBounds() {
  ClampCameraPosition();
  ClampCameraZoom();
}

void CameraControll::ClampCameraZoom() {
  if (!_zoom) return;
  // This order of min and max expects `to` to be the smaller number.
  _distance = std::min(std::max(_distance, _zoom->to), _zoom->from);
  _cameraTransform->SetLocalPosition({0, 0, _distance});
}

void CameraControll::ClampCameraPosition() {
  if (!_bounds) return;
  float widening = _boundZoomCoef * distancePercent();
  const Area& inner = _dynamicBounds ? *_dynamicBounds : *_bounds;
  // The inner area grows with the zoom but not beyond the outer one; the margin is added last.
  // With an inner area of 0 to 10, an outer one of -5 to 30 and a widening of 8, the result is -5
  // to 18. The area's y axis limits the root's z.
  auto clamp = [&](float value, CameraInterval Area::* axis) {
    const CameraInterval &outer = *_bounds.*axis, &margin = _additionalBounds.*axis;
    float low = margin.from + std::max((inner.*axis).from - widening, outer.from);
    float high = margin.to + std::min((inner.*axis).to + widening, outer.to);
    return std::max(std::min(value, high), low);
  };
  Vector3 now = _cameraRoot->localPosition();
  Vector3 inside(clamp(now.x, &Area::x), now.y, clamp(now.z, &Area::y));
  if (inside != now) _cameraRoot->SetLocalPosition(inside);
}

// ---- fingers

void CameraControll::OnClickDownImpl(Vector2, const Ref<SceneObject>&, RouterType) {
  _inInputMode = true;
  CancelInertia();
}

void CameraControll::ClickUpImpl(Vector2, const Ref<SceneObject>&, RouterType) {
  auto isLifted = [](const Touch& touch) {
    return touch.phase == TouchPhase::ended || touch.phase == TouchPhase::canceled;
  };
  // Other fingers may still be down. With no touches at all, the test is true as well.
  if (!_locked && std::ranges::all_of(TheInput().touches(), isLifted)) _inInputMode = false;
}

// This also ends the gesture of a locked camera, for which ClickUpImpl leaves the input mode on.
void CameraControll::OnNoTouches() { _isRotate = _inInputMode = false; }

std::optional<Vector3> CameraControll::GetRaycastHitFromCamera(Vector2 clickPos) const {
  std::optional<RayHit> hit = CastRay(_raycastCamera->ScreenToRay(clickPos), MaxRaycastDistance,
                                      SceneObject::LayerMaskOf(RaycastFloorLayer));
  return hit ? std::optional(hit->point) : std::nullopt;
}

void CameraControll::DragImpl2(Vector2 position, Vector2 delta, const Ref<SceneObject>&) {
  _drag = {position, delta};
}

// Called late in the frame, so that other listeners can lock the camera first if they need the drag
// themselves.
void CameraControll::FollowOneFinger() {
  // The drag is taken even if the camera is locked, otherwise it would be applied later, after
  // unlocking.
  auto drag = std::exchange(_drag, std::nullopt);
  if (!drag || _locked || _staticCamera) return;
  auto [position, delta] = *drag;
  std::optional<Vector3> before = GetRaycastHitFromCamera(position - delta);
  std::optional<Vector3> now = GetRaycastHitFromCamera(position);
  if (!before || !now) return;
  // The root moves against the finger, so the floor point stays under it: if the hit goes from x =
  // 4 to x = 6, the root moves by -2.
  Vector3 step = *before - *now;
  _dragSpeed.Add(delta);
  float pace = _dragSpeed.perFrame().length();
  // Converts the finger's pace to a distance on the floor per frame. If 10 pixels moved the root
  // by 2, a pace of 5 gives 1. Slow drags leave no glide.
  _dragVelocity = pace < dragInertiaTrashHold ? Vector3() : step * (pace / delta.length());
  // The braking is proportional to the starting speed, so a glide takes 1 / `_dragGravity`
  // seconds, however fast it began.
  _dragGravityValue = _dragVelocity * _dragGravity;
  _lastInertiaInputTime = TheClock().realTime();
  _cameraRoot->SetPosition(_cameraRoot->position() + step);
  ClampCameraPosition();
  onCameraChange.Raise();
}

void CameraControll::MultiDragImpl(const Ref<PointerEvent>& a, const Ref<PointerEvent>& b,
                                   const Ref<SceneObject>&) {
  _fingerA = a;
  _fingerB = b;
}

// Called once in a frame, although each of the two fingers reports its own move.
void CameraControll::FollowTwoFingers() {
  Ref<PointerEvent> a = std::exchange(_fingerA, nullptr), b = std::exchange(_fingerB, nullptr);
  if (!a || _locked || _staticCamera) return;
  // A single pointer turns the camera: half the screen's width gives 90 degrees.
  if (!b) return Turn(a->delta.x / _raycastCamera->pixelSize().x * MouseTurn);
  _lastInertiaInputTime = TheClock().realTime();
  Vector2 between = b->position - a->position;
  // Subtracting both moves gives the line between the fingers as it was before this frame.
  Twist(between - (b->delta - a->delta), between);
  if (a && b) ZoomInternal(*a, *b);
}

void CameraControll::Twist(Vector2 before, Vector2 now) {
  float angle = AngleBetween(Vector3(before), Vector3(now));
  // Starting a turn and keeping it going have separate thresholds, so `_isRotate` must survive
  // from frame to frame.
  _isRotate = angle >= (_isRotate ? minRotationThreshold : startRotationThreshold);
  if (!_isRotate) return;
  // The sign of the cross product tells the direction: from (1, 0) to (0, 1) it is 1, so the angle
  // stays positive.
  Turn(before.x * now.y - before.y * now.x <= 0 ? -angle : angle);
}

void CameraControll::Turn(float degrees) {
  _cameraRoot->SetRotation(Quaternion::FromAxis(Vector3::Up(), degrees) * _cameraRoot->rotation());
  onCameraChange.Raise();
}

void CameraControll::FollowWheel() {
  float lines = std::exchange(_wheel, 0);
  if (lines == 0 || _locked || _staticCamera) return;
  _distance += lines * zoomDelta;
  // The zoom is clamped first, because the limits of the position depend on the distance.
  ClampCameraZoom();
  ClampCameraPosition();
}

void CameraControll::ZoomInternal(const PointerEvent& a, const PointerEvent& b) {
  Vector2 middle = (a.position + b.position) / 2;
  _zoomVelocity = -(Inwards(a, middle) + Inwards(b, middle)) * zoomDeltaTouch;
  // Fingers that rest or move sideways also leave the velocity at 0, so no zoom glide follows.
  if (_zoomVelocity == 0) return;
  _distance += _zoomVelocity;
  _zoomGravityValue = _zoomGravity * _zoomVelocity;
  ClampCameraZoom();
  ClampCameraPosition();
}

// ---- gliding

void CameraControll::CancelInertia() {
  _dragSpeed = {};
  _zoomVelocity = 0;
  _dragVelocity = {};
}

bool CameraControll::IsShortlyAfterInertiaGestureEnds() const {
  return TheClock().realTime() - _lastInertiaInputTime < 0.1;
}

void CameraControll::LateFrame() {
  FollowOneFinger();
  FollowTwoFingers();
  FollowWheel();
  if (!_inInputMode) {
    // On lifting, a glide is kept only if the last move was less than 0.1 seconds ago. A finger
    // that rested before it was lifted leaves the camera still.
    if (_wasInInputMode && !IsShortlyAfterInertiaGestureEnds()) CancelInertia();
    UpdateInertia();
  }
  _wasInInputMode = _inInputMode;
}

void CameraControll::UpdateInertia() {
  float seconds = TheClock().unscaledDeltaTime();
  bool moved = false;
  if (_dragVelocity != Vector3() && _dragGravity > 0) {
    Vector3 slower = _dragVelocity - _dragGravityValue * seconds;
    // A negative product means that braking has reversed the direction, so the glide is over. At a
    // speed of 0.2, braking by 0.4 would give -0.2.
    moved = Dot(_dragVelocity, slower) >= 0;
    _dragVelocity = moved ? slower : Vector3();
    if (moved) _cameraRoot->SetPosition(_cameraRoot->position() + slower);
  }
  if (_zoomVelocity != 0 && _zoomGravity > 0) {
    _zoomVelocity -= _zoomGravityValue * seconds;
    // The braking value has the sign of the original velocity, so this works for zooming both in
    // and out.
    if (_zoomGravityValue * _zoomVelocity < 0) {
      _zoomVelocity = 0;
    } else {
      _distance += _zoomVelocity;
      ClampCameraZoom();
      moved = true;
    }
  }
  if (moved) ClampCameraPosition();
}

// ---- the presentation of a building

void CameraControll::PlayAnimation(const Ref<SceneObject>& buildingView, const Clip& cameraAnimation) {
  StopAnimation();  // puts the camera back on its rig if a clip still moves it
  // The saved pose is relative to the parent, which is therefore saved too.
  _saveCameraPosition = transform().localPosition();
  _saveCameraRotation = transform().localRotation();
  _saveCameraParent = object().parent();

  Ref<SceneObject> holder = SceneObject::Create("cameraRoot", buildingView);
  holder->transform().SetPosition({});
  object().SetParent(holder);
  transform().SetPosition({});
  transform().SetLocalRotation({});
  transform().SetLocalScale(Vector3::One());
  _animation = holder->Add<ClipPlayer>();
  _animation->AddClip(cameraAnimation);
  _animation->Play(cameraAnimation.name);
}

void CameraControll::StopAnimation() {
  CancelInertia();
  // Emptying the field first makes a second call harmless: it only cancels the glide.
  Ref<ClipPlayer> animation = std::exchange(_animation, nullptr);
  if (!animation) return;
  animation->Stop();
  // The parent must be restored before the local pose, and the camera must leave the holder before
  // that is destroyed.
  object().SetParent(_saveCameraParent, Keep::local);
  transform().SetLocalPosition(_saveCameraPosition);
  transform().SetLocalRotation(_saveCameraRotation);
  animation->object().Destroy();
}

}  // namespace scene
