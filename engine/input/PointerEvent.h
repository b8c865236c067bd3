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
  Ref<Raycaster> raycaster;  // the raycaster that found the object
  Vector3 point;             // in the world
  float distance = 0;        // from the camera
  uint64_t order = 0;        // on canvases: the higher number lies above

  explicit operator bool() const { return bool(object); }
};

// The state of a finger or the mouse.
struct PointerEvent : Tracked {
  static constexpr int Mouse = -1;

  int pointerId = Mouse;    // or the finger's id
  Vector2 position, delta;  // pixels
  Vector2 scroll;           // lines of the mouse wheel
  RaycastHit hit;           // what lies under the pointer now

  // ---- since it was pressed
  Vector2 pressPosition;
  RaycastHit pressHit;
  Ref<Camera> pressCamera() const;
  // `pressed` is the object that handles the press, `rawPressed` the object that was hit. `lastPressed` is
  // like `pressed`, but stays after the release.
  Ref<SceneObject> pressed, rawPressed, lastPressed;
  bool eligibleForClick = false;
  bool endsWriting = false;  // this press ended typing in a text field
  int clickCount = 0;
  double clickTime = 0;  // unscaled

  // ---- dragged
  Ref<SceneObject> dragTarget;  // set it to none to end the drag silently
  bool dragging = false;
  bool useDragThreshold = true;

  Ref<SceneObject> entered;                  // the object under the pointer
  std::vector<Ref<SceneObject>> allEntered;  // `entered` and its ancestors, in this order
};

}  // namespace engine
