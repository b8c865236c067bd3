#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <unordered_map>

#include "libs/base/Json.h"

namespace engine {

class SceneObject;
class Text;

// Reads the short keys with which template files describe UI objects: "size", "at", "text" and the others in
// docs/templates.md. Create a new ShortForms for each template that you build from its file.
class ShortForms {
 public:
  static bool Knows(std::string_view key);
  static std::string Names();
  // Adds the components that this key of a template file needs, such as an Image for "sprite". Returns false
  // for unknown keys.
  static bool Prepare(SceneObject& object, std::string_view key);
  // Whether the short key replaces this field of a LayoutElement. For example, "width" replaces "minWidth".
  static bool Overrules(std::string_view key, std::string_view field);
  void Apply(SceneObject& object, std::string_view key, JsonReader& in);

  // Call this if the template file sets fields of the object's RectTransform. FinishLayout won't resize it.
  void NotePlacedByHand(const SceneObject& object) { _placements[&object].byHand = true; }
  // Call this when all values of the template are set. Rows and columns then respect the file's sizes, and
  // skip objects that the file places with "at" or "fill". Labels and groups without a size become as large
  // as their contents.
  void FinishLayout(SceneObject& object);
  // Calls `taker` with each label whose text is "@key", and with the key. A text that begins with "@@" is no
  // key: the label shows it with a single "@".
  static void HandOverCaptions(SceneObject& top, const std::function<void(Text&, const std::string&)>& taker);

  // What the template file sets: width and height, the place, or fields of the RectTransform (`byHand`).
  struct Placement {
    bool sized[2] = {false, false};
    bool placed = false, byHand = false;
  };

 private:
  std::unordered_map<const SceneObject*, Placement> _placements;
};

}  // namespace engine
