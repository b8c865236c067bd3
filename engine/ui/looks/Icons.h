#pragma once

#include <deque>
#include <map>
#include <string>
#include <unordered_map>

#include "engine/assets/NamedEntries.h"
#include "engine/ui/looks/Bitmap.h"
#include "libs/base/Ref.h"

namespace engine {

class Texture;

// The icons that replace missing pictures of things. They are made of emoji, as the files in assets/icons
// say. They are on the page of shapes (drawing/Shapes.h), so that a whole window can be drawn in one go.
class Icons {
 public:
  using Icon = NamedEntries::Entry;

  // Finds the icon for a sprite: by the end of its path, or else by words of its name (the last ones first),
  // or else by its folder ("Items/*"). An emoji is its own icon, and "#ea8a32" is a dot of that colour. Null
  // when there is none.
  const Icon* Find(const std::string& sprite);
  // Draws the icon at about this size in pixels, and returns its texels: a square with some room around the
  // picture. If `outline` isn't 0, draws the icon's shape in white instead, enlarged by this share of the
  // icon's size.
  Rect Draw(const Icon& icon, float pixels, float outline = 0);
  // The icon as a texture of its own, for objects in the scene.
  Ref<Texture> TextureOf(const Icon& icon, const std::string& name);
  // Show the square that Draw returns larger than its place by this factor. Then the picture without the room
  // around it fills the place.
  static constexpr float Overhang = 1.16f;

  const NamedEntries table{"icons"};

 private:
  const Icon* Search(const std::string& sprite);
  const Icon* FindEmoji(const std::string& emoji);
  const Icon* Keep(const std::string& picture);

  std::unordered_map<std::string, const Icon*> _found;
  std::deque<std::string> _emojiTexts;
  std::deque<Icon> _emojis;  // emoji that no file defines, from the texts of players
  std::map<std::tuple<const Icon*, int, float>, Rect> _drawn;
  uint32_t _generation = 0;  // the generation of the page that the drawn icons are on
};

Icons& TheIcons();

}  // namespace engine
