#pragma once

#include <cstdint>
#include <vector>

#include "engine/Math.h"
#include "libs/base/Ref.h"

namespace engine {

class Camera;
class Raycaster;
class SceneObject;

// An object that lies under a pointer.
struct RaycastHit {
  Ref<SceneObject> object;
  Ref<Raycaster> raycaster;  // the raycaster that found the object
  Vector3 point;             // in the world, or in pixels for objects on a canvas
  float distance = 0;        // from the camera; 0 for objects on a canvas
  uint64_t order = 0;        // higher numbers lie above; 0 if not on a canvas

  explicit operator bool() const { return bool(object); }
};

// The state of a finger or the mouse.
struct PointerEvent : Tracked {
  static constexpr int Mouse = -1;

  int pointerId = Mouse;    // or the finger's id
  Vector2 position, delta;  // pixels
  Vector2 scroll;           // lines scrolled with the mouse wheel in this frame
  RaycastHit hit;           // the topmost object under the pointer

  // ---- the latest press
  Vector2 pressPosition;
  RaycastHit pressHit;
  Ref<Camera> pressCamera() const;
  // `rawPressed` was under the pointer. `pressed` handles the press: `rawPressed` or an ancestor. Both become
  // none at the release. `lastPressed` is like `pressed`, but stays until the next press.
  Ref<SceneObject> pressed, rawPressed, lastPressed;
  bool eligibleForClick = false;
  bool endsWriting = false;  // the press has ended writing in a text field
  int clickCount = 0;
  double clickTime = 0;  // when the pointer was pressed, in Clock::unscaledTime

  // ---- the drag
  Ref<SceneObject> dragTarget;  // if a handler sets it to none, the drag ends without OnEndDrag
  bool dragging = false;
  bool useDragThreshold = true;

  Ref<SceneObject> entered;                  // the object under the pointer
  std::vector<Ref<SceneObject>> allEntered;  // `entered` and its ancestors, in this order
};

}  // namespace engine
