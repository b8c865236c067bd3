#pragma once

#include <optional>

#include "core/scenes/ShopScreenMode.h"
#include "engine/Math.h"

namespace core {

// Between which values the camera may move.
struct CameraInterval {
  float from = 0, to = 0;
  FIELDS(from, to)
};

// The camera that looks at the world, as far as the places of the game set it up. It is a component that
// stands in the scene.
class ISceneCamera {
 public:
  virtual ~ISceneCamera() = default;

  // ---- how it may move
  virtual void SetCameraSceneAnchor(const Vector3& position) = 0;
  virtual void SetZoomSettings(const CameraInterval& zoom, float zoomDelta, float zoomDeltaTouch) = 0;
  virtual void SetBoundSettings(const CameraInterval& boundX, const CameraInterval& boundY,
                                bool hasDynamicBound, float dynamicBoundZoomMultiplicator, float dragGravity,
                                float zoomGravity) = 0;
  // An empty value removes them.
  virtual void SetAdditionalBoundsSettings(const std::optional<CameraInterval>& boundX,
                                           const std::optional<CameraInterval>& boundY) = 0;
  virtual void SetFieldOfView(int32_t degrees) = 0;

  // ---- where it stands. Rotations are pitch and yaw in degrees.
  virtual void SetStartCamera(const Vector3& position, Vector2 rotation, float distance) = 0;
  // Moves it to where it stood when this mode was last left.
  virtual void SetSavedCamera(ShopScreenMode mode) = 0;
  // False when no position is kept for this mode.
  virtual bool SaveCurrentCameraOnMode(ShopScreenMode mode) = 0;
  // Where the player left it in his shop, kept on the device. False when nothing is kept.
  virtual bool TryLoadUserSavedPosition() = 0;
  virtual void SaveCameraDataLocally() = 0;

  // Sets up the image effects (colours, blur) again, after the player's settings may have changed.
  virtual void ReInitImageEffects() = 0;
};

}  // namespace core
