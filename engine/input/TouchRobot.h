#pragma once

#include <string_view>

#include "engine/input/Input.h"
#include "engine/scene/SceneObject.h"

namespace engine {

// Lets tests and scripted tours (docs/tours.md) touch the game like a player. Each call runs as many frames
// as the touch takes. Points are in pixels. If an object is given instead of a point, the middle of its
// visible part is touched.
//
//   TouchRobot hand;
//   hand.Tap(window->_okButton);
//   hand.Drag({300, 900}, {300, 200}, 0.5f);
//
// If the given object can't be touched, because it is covered or off the screen, the call raises an
// InvalidOperationError.
class TouchRobot {
 public:
  // Where to touch.
  struct Place {
    Place(Vector2 point) : point(point) {}
    Place(float x, float y) : point{x, y} {}
    Place(SceneObject& object) : point(PointOn(object)) {}
    template <class Thing>
    Place(const Ref<Thing>& thing) : Place(ObjectOf(*thing)) {}
    Vector2 point;
  };

  // ---- with a finger
  void Tap(Place place) { Hold(place, 0); }
  void Hold(Place place, float seconds);
  // Drag lets the finger rest before it is lifted, so that the dragged object doesn't glide on. Fling lifts
  // it while it is moving.
  void Drag(Place from, Place to, float seconds = 0.3f) { Move(from, to, seconds, true); }
  void Fling(Place from, Place to, float seconds = 0.1f) { Move(from, to, seconds, false); }
  // Moves two fingers around `middle` from one distance to another, in pixels.
  void Pinch(Place middle, float fromDistance, float toDistance, float seconds = 0.3f);

  // ---- with a mouse
  void Click(Place place);

  // ---- with a keyboard
  void Press(Key key);
  void Type(std::string_view text);

  // Runs this many frames without a touch.
  void Frames(int count = 1);

 private:
  static SceneObject& ObjectOf(SceneObject& object) { return object; }
  static SceneObject& ObjectOf(const Component& component) { return component.object(); }
  static Vector2 PointOn(SceneObject& object);
  void Move(Place from, Place to, float seconds, bool rests);
};

}  // namespace engine
