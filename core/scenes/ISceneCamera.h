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
  // None takes them away.
  virtual void SetAdditionalBoundsSettings(const std::optional<CameraInterval>& boundX,
                                           const std::optional<CameraInterval>& boundY) = 0;
  virtual void SetFieldOfView(int32_t degrees) = 0;

  // ---- where it stands. Rotations are pitch and yaw in degrees.
  virtual void SetStartCamera(const Vector3& position, Vector2 rotation, float distance) = 0;
  // Where it stood when the mode was last left.
  virtual void SetSavedCamera(ShopScreenMode mode) = 0;
  // False when there is nothing to save it under.
  virtual bool SaveCurrentCameraOnMode(ShopScreenMode mode) = 0;
  // Where the player left it in his shop, kept on the device. False when nothing is kept.
  virtual bool TryLoadUserSavedPosition() = 0;
  virtual void SaveCameraDataLocally() = 0;

  // What it does to the picture: colours, blur. The player's settings may be new.
  virtual void ReInitImageEffects() = 0;
};

}  // namespace core
