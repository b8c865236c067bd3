#pragma once

#include <string>
#include <vector>

#include "engine/Math.h"
#include "libs/base/Ref.h"

// Examines what the player sees on the screen, for tests, scripted tours (docs/tours.md) and tools/look.
// Changes nothing in the game, except that changed layouts are computed.
namespace engine {

class SceneObject;

// The object's rectangle in pixels, from the screen's lower left corner. Empty without a RectTransform.
Rect PixelRectOf(const SceneObject& object);
// The text of the label on this object (not on its children), without formatting tags. Empty if there is no
// label.
std::string VisibleTextOf(const SceneObject& object);

// Whether the player can touch an object, or why not.
struct Reach {
  enum State { free, covered, scrolledAway, offScreen, untouchable };
  State state = untouchable;
  Vector2 point;           // where the object can be touched; if `covered`, a covered point
  Ref<SceneObject> cover;  // if `covered`: what gets the touch instead

  explicit operator bool() const { return state == free; }
  // For example "can be tapped" or "covered by Canvas/Shop/board".
  std::string ToText() const;
};
Reach ReachOf(SceneObject& object);

// A line for `top` and each active object below it: name, pixel rectangle (from the screen's upper left
// corner), text, sprite and, for controls, whether they can be tapped.
//
//   confirm [276,604 170x58] <button_go> can be tapped
//     label [284,608 154x46] "Sell"
std::string PrintTree(SceneObject& top);
// Like PrintTree, for all canvases.
std::string PrintScreen();

// Finds visible flaws: keys without a translation, sprites without an icon, texts that are cut off or too
// large for their label, and UI that has no template file. Each line begins with the object's path.
std::vector<std::string> FlawsOnScreen();

}  // namespace engine
