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

// The pictures that stand for sprites of things, made of emoji as the files of assets/icons say. They lie on
// the page of shapes, so that a whole window is drawn in one go.
class Icons {
 public:
  using Icon = NamedEntries::Entry;

  // Finds an icon by the sprite's name or an end of its path; else by the words of its last part, from the
  // last one; else by its folder ("Items/*"). An emoji stands for itself, "#ea8a32" for a dot of that colour.
  // Null when there is none.
  const Icon* Find(const std::string& sprite);
  // Draws the icon for about this many pixels a side, and returns its texels: a square with some room around
  // the picture. With an `outline`, a share of the side, it is the white shape of the icon, larger by that
  // much.
  Rect Draw(const Icon& icon, float pixels, float outline = 0);
  // The icon as a texture of its own, for objects in the scene.
  Ref<Texture> TextureOf(const Icon& icon, const std::string& name);
  // How much larger than its place the square is drawn, so that the picture itself fills the place.
  static constexpr float Overhang = 1.16f;

  const NamedEntries table{"icons"};

 private:
  const Icon* Search(const std::string& sprite);
  const Icon* FindEmoji(const std::string& emoji);
  const Icon* Keep(const std::string& picture);

  std::unordered_map<std::string, const Icon*> _found;
  std::deque<std::string> _emojiTexts;
  std::deque<Icon> _emojis;  // emoji without a file, from the texts of players
  std::map<std::tuple<const Icon*, int, float>, Rect> _drawn;
  uint32_t _generation = 0;  // of the shapes that they lie among
};

Icons& TheIcons();

}  // namespace engine
