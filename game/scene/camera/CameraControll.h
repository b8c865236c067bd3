#pragma once

#include <optional>

#include "core/input/RouterType.h"
#include "core/scenes/ISceneCamera.h"
#include "engine/input/DragSpeed.h"
#include "engine/scene/Component.h"
#include "libs/base/Event.h"

namespace engine {
class Camera;
class ClipPlayer;
struct Clip;
struct PointerEvent;
}  // namespace engine

namespace scene {

// Lets the player move the camera: one finger drags it over the floor, two fingers zoom and turn it. A mouse
// zooms by its wheel, and turns the camera by a drag with the Control key held. The floor is everything that
// has a collider on the layer "Floor".
class CameraControll final : public Component {
 public:
  Event<> onCameraChange;  // raised by drags and turns, not by zooms

  SETTING(float, zoomDelta, 0.5f);        // distance for each line that the mouse wheel scrolls
  SETTING(float, zoomDeltaTouch, 0.08f);  // distance for each pixel of a pinch
  // How fast two fingers must turn to start turning the camera, and to keep turning it. In degrees per frame.
  SETTING(float, startRotationThreshold, 2.5f);
  SETTING(float, minRotationThreshold, 2.5f);
  SETTING(float, dragInertiaTrashHold, 10);  // pixels per frame; after slower drags the camera stops at once

  const Ref<Transform>& cameraRootTransform() const { return _cameraRoot; }
  float distancePercent() const;
  void SetLocked(bool locked) { _locked = locked; }

  // ---- the camera's limits
  // `zoom` goes from the nearest distance to the farthest.
  void SetZoom(const CameraInterval& zoom) { _zoom = zoom; }
  void SetStartDistance(float distance);
  // After a drag or a pinch, the camera glides on for 1 / gravity seconds; with a gravity of 0, it stops at
  // once. If the bounds are a single point, the player can't move the camera.
  void SetBoundSettings(const CameraInterval& x, const CameraInterval& y, bool hasDynamicBound,
                        float dynamicBoundZoomMultiplicator, float dragGravity, float zoomGravity);
  void SetDynamicBoundSettings(const std::optional<CameraInterval>& x,
                               const std::optional<CameraInterval>& y);
  void SetAdditionalBoundsSettings(const std::optional<CameraInterval>& x,
                                   const std::optional<CameraInterval>& y);
  void ClampStartPositionToSceneBounds();

  void CancelInertia();
  bool IsShortlyAfterInertiaGestureEnds() const;
  // The direction from `pos1` to `pos2` on the screen, in degrees from 0 to 360: 0 is right, 90 is up.
  static float Angle(Vector2 pos1, Vector2 pos2);

  // Lets the clip move the camera until StopAnimation is called. The camera first jumps to the origin.
  void PlayAnimation(const Ref<SceneObject>& buildingView, const Clip& cameraAnimation);
  void StopAnimation();

 protected:
  void Started() override;
  void LateFrame() override;

 private:
  struct Area {
    CameraInterval x, y;
  };

  void OnClickDownImpl(Vector2, const Ref<SceneObject>&, RouterType);
  void ClickUpImpl(Vector2, const Ref<SceneObject>&, RouterType);
  void OnNoTouches();
  void DragImpl2(Vector2 position, Vector2 delta, const Ref<SceneObject>&);
  void MultiDragImpl(const Ref<PointerEvent>& a, const Ref<PointerEvent>& b, const Ref<SceneObject>&);
  void OnScroll(Vector2 lines) { _wheel += lines.y; }
  void FollowWheel();
  void FollowOneFinger();
  void FollowTwoFingers();
  void Turn(float degrees);
  void Twist(Vector2 before, Vector2 now);
  void ZoomInternal(const PointerEvent& a, const PointerEvent& b);
  void UpdateInertia();

  std::optional<Vector3> GetRaycastHitFromCamera(Vector2 clickPos) const;
  void ClampCameraZoom();
  void ClampCameraPosition();

  AUTHORED(Transform, _cameraRoot);
  AUTHORED(Transform, _cameraTransform);
  AUTHORED(Camera, _raycastCamera);

  bool _locked = false, _staticCamera = false;
  float _distance = 0;
  std::optional<CameraInterval> _zoom;
  std::optional<Area> _bounds, _dynamicBounds, _lastDynamicBounds;
  Area _additionalBounds;
  float _boundZoomCoef = 0;

  bool _inInputMode = false, _wasInInputMode = false, _isRotate = false;
  // This frame's input: a single finger's position and movement, two fingers, and lines scrolled by wheel.
  std::optional<std::pair<Vector2, Vector2>> _drag;
  Ref<PointerEvent> _fingerA, _fingerB;
  float _wheel = 0;
  DragSpeed<Vector2> _dragSpeed;
  double _lastInertiaInputTime = 0;
  float _dragGravity = 0, _zoomGravity = 0;
  // While the camera glides on: its speed per frame, and how much of it is lost each second.
  Vector3 _dragVelocity, _dragGravityValue;
  float _zoomVelocity = 0, _zoomGravityValue = 0;

  // Set while a building's clip moves the camera.
  Ref<ClipPlayer> _animation;
  Ref<SceneObject> _saveCameraParent;
  Vector3 _saveCameraPosition;
  Quaternion _saveCameraRotation;
};

}  // namespace scene
