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

// The icons that are shown for sprites and textures without a picture. The files in assets/icons define how
// each icon is composed of emoji.
class Icons {
 public:
  using Icon = NamedEntries::Entry;

  // Finds the icon for a sprite. The files in assets/icons define icons for the end of a sprite's path, or
  // else for words in its name, or else for its folder ("Items/*"). A sprite named "🔥" gets this emoji, and
  // one named "#ea8a32" a dot in this colour. Null if there is none.
  const Icon* Find(const std::string& sprite);
  // Draws the icon into the ShapePage (drawing/DrawingList.h), about `pixels` wide. Returns its place there,
  // a square with a margin. If `outline` isn't 0, draws the icon's shape in white instead, larger on all
  // sides by this share of its size.
  Rect Draw(const Icon& icon, float pixels, float outline = 0);
  // The icon as a texture of its own, for objects in the scene.
  Ref<Texture> TextureOf(const Icon& icon, const std::string& name);
  // The square that Draw returns has a margin. To show an icon in a given size, enlarge the square by this
  // factor.
  static constexpr float Overhang = 1.16f;

  const NamedEntries table{"icons"};

 private:
  const Icon* Search(const std::string& sprite);
  const Icon* FindEmoji(const std::string& emoji);
  const Icon* Keep(const std::string& picture);

  std::unordered_map<std::string, const Icon*> _found;
  std::deque<std::string> _emojiTexts;
  std::deque<Icon> _emojis;  // the icons that no file defines: single emoji and coloured dots
  std::map<std::tuple<const Icon*, int, float>, Rect> _drawn;
  uint32_t _generation = 0;  // the Shapes::generation() for which the places in _drawn are valid
};

Icons& TheIcons();

}  // namespace engine
