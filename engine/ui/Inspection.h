#pragma once

#include <string>
#include <vector>

#include "engine/Math.h"
#include "libs/base/Ref.h"

// Examines what the player sees on the screen, for tours, tests and tools/look. This doesn't change the game,
// except that waiting layouts are settled.
namespace engine {

class SceneObject;

// Where an object with a rectangle lies, in pixels from the lower left corner of the screen.
Rect PixelRectOf(const SceneObject& object);
// The text of the label on this object (not on its children), without tags. Empty when there is no label.
std::string VisibleTextOf(const SceneObject& object);

// Whether a finger can reach an object that has a rectangle.
struct Reach {
  enum State { free, covered, scrolledAway, offScreen, untouchable };
  State state = untouchable;
  Vector2 point;           // where to touch the object: its middle or, if that is covered, a free point
  Ref<SceneObject> cover;  // what is hit instead

  explicit operator bool() const { return state == free; }
  // "can be tapped", "covered by Canvas/Shop/board", …
  std::string ToText() const;
};
Reach ReachOf(SceneObject& object);

// A line for each active object: name, pixel rectangle (from the upper left corner, as in a picture), text,
// sprite, and for controls their reach.
//
//   confirm [276,604 170x58] <button_go> can be tapped
//     label [284,608 154x46] "Sell"
std::string PrintTree(SceneObject& top);
// The trees of all canvases.
std::string PrintScreen();

// Flaws that no player should see, a line for each with the object's path: a text in brackets (a key without
// a text), a sprite without icon or look, a text that is cut off or larger than its place, a default tree.
// Only visible objects count.
std::vector<std::string> FlawsOnScreen();

}  // namespace engine
