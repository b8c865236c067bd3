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

// Lets the player's fingers move the camera: one drags the floor along, two zoom and turn. Drags and zooms
// glide on for a moment. A mouse zooms by its wheel, and turns while the Control key is held. The floor
// is everything that has a collider on the layer "Floor".
class CameraControll final : public Component {
 public:
  Event<> onCameraChange;  // by a drag or a turn

  SETTING(float, zoomDelta, 0.5f);        // distance for each line of the mouse wheel
  SETTING(float, zoomDeltaTouch, 0.08f);  // distance for each pixel of a pinch
  // The smallest angles per frame, in degrees, that start a turn and that continue it.
  SETTING(float, startRotationThreshold, 2.5f);
  SETTING(float, minRotationThreshold, 2.5f);
  SETTING(float, dragInertiaTrashHold, 10);  // pixels in a frame; slower drags don't glide

  const Ref<Transform>& cameraRootTransform() const { return _cameraRoot; }
  float distancePercent() const;
  void SetLocked(bool locked) { _locked = locked; }

  // ---- the camera's limits
  // `zoom` is the nearest distance, then the farthest.
  void SetZoom(const CameraInterval& zoom) { _zoom = zoom; }
  void SetStartDistance(float distance);
  // A glide lasts 1 / gravity seconds; without gravity there is none. If the bounds are a single point, the
  // camera ignores input.
  void SetBoundSettings(const CameraInterval& x, const CameraInterval& y, bool hasDynamicBound,
                        float dynamicBoundZoomMultiplicator, float dragGravity, float zoomGravity);
  void SetDynamicBoundSettings(const std::optional<CameraInterval>& x,
                               const std::optional<CameraInterval>& y);
  void SetAdditionalBoundsSettings(const std::optional<CameraInterval>& x,
                                   const std::optional<CameraInterval>& y);
  void ClampStartPositionToSceneBounds();

  void CancelInertia();
  bool IsShortlyAfterInertiaGestureEnds() const;
  // The direction from one point of the screen to the other: 0 is right, 90 up, always below 360. Unused.
  static float Angle(Vector2 pos1, Vector2 pos2);

  // The clip moves the camera's holder, which starts from the origin of the world.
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
  // The input of this frame: one finger's position and movement, two fingers, and the lines of the wheel.
  std::optional<std::pair<Vector2, Vector2>> _drag;
  Ref<PointerEvent> _fingerA, _fingerB;
  float _wheel = 0;
  DragSpeed<Vector2> _dragSpeed;
  double _lastInertiaInputTime = 0;
  float _dragGravity = 0, _zoomGravity = 0;
  // The speed of a glide per frame, and by how much it falls per second.
  Vector3 _dragVelocity, _dragGravityValue;
  float _zoomVelocity = 0, _zoomGravityValue = 0;

  // Set while a building's clip moves the camera.
  Ref<ClipPlayer> _animation;
  Ref<SceneObject> _saveCameraParent;
  Vector3 _saveCameraPosition;
  Quaternion _saveCameraRotation;
};

}  // namespace scene
