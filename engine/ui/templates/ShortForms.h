#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <unordered_map>

#include "libs/base/Json.h"

namespace engine {

class SceneObject;
class Text;

// The short keys with which template files describe UI objects: "size", "at", "text" and the others in
// docs/templates.md. Each template needs a ShortForms object of its own while it is made.
class ShortForms {
 public:
  static bool Knows(std::string_view key);
  static std::string Names();
  // Adds the components that the key needs, so that fields can refer to them. False when this isn't a short
  // key.
  static bool Prepare(SceneObject& object, std::string_view key);
  // Whether the key sets the same size as this field of a LayoutElement.
  static bool Overrules(std::string_view key, std::string_view field);
  void Apply(SceneObject& object, std::string_view key, JsonReader& in);

  // Call this for a rectangle that the file sets by its own fields: FinishLayout doesn't size it then.
  void NotePlacedByHand(const SceneObject& object) { _placements[&object].byHand = true; }
  // Call it when all values are set. Rows and columns then respect the sizes that the file gives, and skip
  // objects with a position of their own. Labels and groups without a size get the size of their contents.
  void FinishLayout(SceneObject& object);
  // Calls `taker` for each label in this tree whose text is "@key". A text that begins with "@@" is no key:
  // the label shows it with a single "@".
  static void HandOverCaptions(SceneObject& top, const std::function<void(Text&, const std::string&)>& taker);

  // Which values of a rectangle the file sets.
  struct Placement {
    bool sized[2] = {false, false};
    bool placed = false, byHand = false;
  };

 private:
  std::unordered_map<const SceneObject*, Placement> _placements;
};

}  // namespace engine
