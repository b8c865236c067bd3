#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <unordered_map>

#include "libs/base/Json.h"

namespace engine {

class SceneObject;
class Text;

// The keys by which template files describe UI objects in one word: "size", "at", "text" and the others of
// docs/templates.md. One object serves the making of one template.
class ShortForms {
 public:
  static bool Knows(std::string_view key);
  static std::string Names();
  // Gives the object the components that the key is about, so that fields find them. False for other keys.
  static bool Prepare(SceneObject& object, std::string_view key);
  // Whether the key is a size, and the field a size of a LayoutElement that decides the same.
  static bool Overrules(std::string_view key, std::string_view field);
  void Apply(SceneObject& object, std::string_view key, JsonReader& in);

  // The file sets this rectangle in full, so nothing is done for it.
  void NotePlacedByHand(const SceneObject& object) { _placements[&object].byHand = true; }
  // Call it once all values are set: sizes that were given are kept in rows and columns, objects with a place
  // of their own leave them, and labels and groups without a size get that of their contents.
  void FinishLayout(SceneObject& object);
  // Gives `taker` all labels below `top` whose text is "@key". "@@" begins a text with an "@".
  static void HandOverCaptions(SceneObject& top, const std::function<void(Text&, const std::string&)>& taker);

  // What a file has said about a rectangle.
  struct Placement {
    bool sized[2] = {false, false};
    bool placed = false, byHand = false;
  };

 private:
  std::unordered_map<const SceneObject*, Placement> _placements;
};

}  // namespace engine
