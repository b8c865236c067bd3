#pragma once

#include <optional>

#include "core/scenes/ShopScreenMode.h"
#include "engine/Math.h"

namespace core {

// The range in which the camera can move.
struct CameraInterval {
  float from = 0, to = 0;
  FIELDS(from, to)
};

// The camera for the world. Each place of the game sets it up with these functions. Implemented by a
// component in the scene.
class ISceneCamera {
 public:
  virtual ~ISceneCamera() = default;

  // ---- how the camera can move
  virtual void SetCameraSceneAnchor(const Vector3& position) = 0;
  virtual void SetZoomSettings(const CameraInterval& zoom, float zoomDelta, float zoomDeltaTouch) = 0;
  virtual void SetBoundSettings(const CameraInterval& boundX, const CameraInterval& boundY,
                                bool hasDynamicBound, float dynamicBoundZoomMultiplicator, float dragGravity,
                                float zoomGravity) = 0;
  // Empty values remove the additional bounds.
  virtual void SetAdditionalBoundsSettings(const std::optional<CameraInterval>& boundX,
                                           const std::optional<CameraInterval>& boundY) = 0;
  virtual void SetFieldOfView(int32_t degrees) = 0;

  // ---- the camera's position. Rotations are pitch and yaw in degrees.
  virtual void SetStartCamera(const Vector3& position, Vector2 rotation, float distance) = 0;
  // Moves the camera to the position that SaveCurrentCameraOnMode has stored for this mode.
  virtual void SetSavedCamera(ShopScreenMode mode) = 0;
  // Returns false if the position wasn't stored.
  virtual bool SaveCurrentCameraOnMode(ShopScreenMode mode) = 0;
  // Restores the position in which the player left the camera in his shop, from the device. Returns false if
  // there is none.
  virtual bool TryLoadUserSavedPosition() = 0;
  virtual void SaveCameraDataLocally() = 0;

  // Sets up the image effects (colours, blur) again, after the player's settings may have changed.
  virtual void ReInitImageEffects() = 0;
};

}  // namespace core
