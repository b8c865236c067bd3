#pragma once

#include <cstdint>
#include <vector>

#include "engine/Math.h"
#include "libs/base/Ref.h"

namespace engine {

class Camera;
class Raycaster;
class SceneObject;

// Something that lies under a pointer.
struct RaycastHit {
  Ref<SceneObject> object;
  Ref<Raycaster> raycaster;  // that found the object
  Vector3 point;             // in the world
  float distance = 0;        // from the camera
  uint64_t order = 0;        // canvases: the higher lies above

  explicit operator bool() const { return bool(object); }
};

// What is known of a finger or the mouse. It exists one frame longer than the finger is there.
struct PointerEvent : Tracked {
  static constexpr int Mouse = -1;

  int pointerId = Mouse;    // or the finger's
  Vector2 position, delta;  // pixels
  Vector2 scroll;           // lines of the mouse wheel
  RaycastHit hit;           // under it now

  // ---- since it was pressed
  Vector2 pressPosition;
  RaycastHit pressHit;
  Ref<Camera> pressCamera() const;
  Ref<SceneObject> pressed, rawPressed, lastPressed;  // which object took the press; what was really under it
  bool eligibleForClick = false;
  bool endsWriting = false;  // by this press the player has put the keyboard away
  int clickCount = 0;
  double clickTime = 0;  // unscaled

  // ---- dragged
  Ref<SceneObject> dragTarget;  // set it to none to end the drag silently
  bool dragging = false;
  bool useDragThreshold = true;

  Ref<SceneObject> entered;                  // what it is over
  std::vector<Ref<SceneObject>> allEntered;  // with its ancestors, itself first
};

}  // namespace engine
