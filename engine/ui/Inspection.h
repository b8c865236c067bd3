#pragma once

#include <string>
#include <vector>

#include "engine/Math.h"
#include "libs/base/Ref.h"

// Examines what the player sees on the screen, for tests, scripted tours (docs/tours.md) and tools/look.
// These functions compute changed layouts first, but change nothing else in the game.
namespace engine {

class SceneObject;

// The object's rectangle in pixels, from the lower left corner of the screen. Empty if the object has no
// RectTransform.
Rect PixelRectOf(const SceneObject& object);
// The text of the label on this object (not on its children), without formatting tags. Empty if there is no
// label.
std::string VisibleTextOf(const SceneObject& object);

// Whether the player can touch an object, or why not.
struct Reach {
  enum State { free, covered, scrolledAway, offScreen, untouchable };
  State state = untouchable;
  Vector2 point;           // a pixel where the object can be touched; if `covered`, a covered pixel
  Ref<SceneObject> cover;  // if `covered`: the object that gets the touch instead

  explicit operator bool() const { return state == free; }
  // For example "can be tapped" or "covered by Canvas/Shop/board".
  std::string ToText() const;
};
Reach ReachOf(SceneObject& object);

// Lists `top` and the active objects below it, a line for each: name, rectangle in pixels (from the upper
// left corner of the screen), text, sprite and, for controls, whether the player can touch them.
//
//   confirm [276,604 170x58] <button_go> can be tapped
//     label [284,608 154x46] "Sell"
std::string PrintTree(SceneObject& top);
// Lists the active objects on all canvases, in the same form as PrintTree.
std::string PrintScreen();

// Finds visible flaws: keys without a translation, sprites without an icon, texts that are cut off or too
// large for their label, and UI that has no template file. Each line begins with the object's path.
std::vector<std::string> FlawsOnScreen();

}  // namespace engine
