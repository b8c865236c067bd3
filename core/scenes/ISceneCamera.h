#pragma once

#include <optional>

#include "core/scenes/ShopScreenMode.h"
#include "engine/Math.h"

namespace core {

// The limits of the camera's zoom or position.
struct CameraInterval {
  float from = 0, to = 0;
  FIELDS(from, to)
};

// The camera for the places of the game, such as the shop and the city. Each place sets it up with these
// functions. Implemented by a component in the scene.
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
  // Stores the position for SetSavedCamera. Returns false if the camera isn't in this mode or shows a
  // neighbour's shop.
  virtual bool SaveCurrentCameraOnMode(ShopScreenMode mode) = 0;
  // Moves the camera to the position that SaveCameraDataLocally has stored on the device. Returns false if
  // there is none.
  virtual bool TryLoadUserSavedPosition() = 0;
  virtual void SaveCameraDataLocally() = 0;

  // Sets up the image effects (colours, blur) again, after the player's settings may have changed.
  virtual void ReInitImageEffects() = 0;
};

}  // namespace core
