/*
 * Turns a sprite's name into an icon and draws it. Icons::Find remembers the result of Search for
 * a name, null included, and the found entry then goes to Draw or TextureOf. Both read the entry's
 * text into layers and compose these into a square bitmap. Draw places it in the shared shapes and
 * reuses that place as long as their generation stays the same, while TextureOf fills a texture
 * with it.
 */
#include "engine/ui/looks/Icons.h"

#include <algorithm>

#include "engine/render/Texture.h"
#include "engine/ui/drawing/Font.h"
#include "engine/ui/drawing/Shapes.h"
#include "engine/ui/looks/Tiles.h"
#include "libs/base/ResettableSingleton.h"
#include "libs/base/Text.h"

namespace engine {
namespace {

// The sizes in which icons are drawn, in pixels.
constexpr int Sides[] = {20, 26, 32, 40, 50, 62, 78, 96, 120, 156};
constexpr Color32 Ink{0x10, 0x16, 0x24, 0xE0};

Bitmap ReadEmoji(std::string_view word, JsonReader& in) {
  Bitmap picture = TheFont().DrawEmoji(word);
  if (picture.pixels.empty()) in.Fail(Format("\"{0}\" is no single emoji", word));
  return picture;
}

// Reads an icon such as "🗡 #9FD8FF mirror ⭐": a picture, changes to it, and optionally a second picture as
// a badge.
std::vector<Bitmap> ReadLayers(JsonReader& in) {
  std::vector<Bitmap> layers;
  for (const std::string& word : Split(in.ReadText(), ' ')) {
    // A colour or "mirror" changes the layer just before it, so in "🗡 #9FD8FF mirror ⭐" the star
    // stays as it is. As the first word, either would be read as an emoji.
    std::optional<Color> dye = word.starts_with('#') ? Color::Parse(word) : std::nullopt;
    if (dye && !layers.empty())
      layers.back().Dye(*dye);
    else if (word == "mirror" && !layers.empty())
      layers.back().Mirror();
    else if (word.starts_with('\''))
      layers.push_back(TheFont().DrawWord(word.substr(1)).Trimmed());
    else if (!word.empty())
      layers.push_back(ReadEmoji(word, in).Trimmed());
  }
  // Compose has room for two layers, so a third would index past its array.
  if (layers.empty() || layers.size() > 2) in.Fail("an icon is one picture, or a picture and a badge");
  return layers;
}

// Puts the layers on top of each other. Each layer gets a dark outline, to be visible on any background.
Bitmap Compose(const std::vector<Bitmap>& layers, int side) {
  Rect all{0, 0, float(side), float(side)};
  constexpr float margin = 0.1f;
  // With a side of 100, the picture fills 10 to 90 both ways. The badge spans 52 to 92 across and
  // 8 to 48 upwards, which is the lower right, as the lowest row comes first.
  const Rect rooms[] = {Rect::Between(all.At({margin, margin}), all.At({1 - margin, 1 - margin})),
                        Rect::Between(all.At({0.52f, 0.08f}), all.At({0.92f, 0.48f}))};
  Bitmap icon(side, side);
  for (size_t i = 0; i < layers.size(); ++i) {
    Bitmap layer(side, side);
    layer.Put(layers[i], rooms[i]);
    // The outline goes in just before its own layer, so a badge's outline also covers the picture
    // below it. Its width is 0.9 pixels up to a side of 50, and about 2.8 at 156.
    icon.Put(layer.Silhouette(std::max(float(side) * 0.018f, 0.9f), Ink));
    icon.Put(layer);
  }
  return icon;
}

}  // namespace

Icons& TheIcons() { return ResettableSingleton<Icons>(); }

const Icons::Icon* Icons::Find(const std::string& sprite) {
  auto [known, isNew] = _found.try_emplace(sprite);
  if (isNew) known->second = Search(sprite);
  return known->second;
}

const Icons::Icon* Icons::Search(const std::string& sprite) {
  if (const Icon* icon = table.FindByEnd(sprite)) return icon;
  // A "_small" sprite usually shows the same picture as the sprite without this ending.
  constexpr std::string_view Small = "_small";
  if (sprite.ends_with(Small))
    if (const Icon* icon = table.FindByEnd(sprite.substr(0, sprite.size() - Small.size()))) return icon;
  // Tries longer groups of words first: "golden_scroll_small" is a golden scroll rather than a scroll.
  std::vector<std::string> words = Split(WordsOf(sprite), ' ');
  // Twelve words already make 78 groups, with up to two lookups for each.
  constexpr size_t MaxWords = 12;  // <sprite=…> in a text may have a very long name
  if (words.size() > MaxWords) words.clear();
  for (size_t count = words.size(); count > 0; --count)
    for (size_t first = words.size() - count + 1; first-- > 0;) {
      std::string name = Join(std::span(words).subspan(first, count), "_");
      if (ParseNumber<int>(name)) continue;
      if (const Icon* icon = table.Find(name)) return icon;
      // "potion3" is tried as it is and then as "potion". Plain numbers were skipped above, as
      // nothing would be left of them here.
      name.erase(name.find_last_not_of("0123456789") + 1);
      if (const Icon* icon = table.Find(name)) return icon;
    }
  // An emoji ends in a byte outside ASCII. For such a name the folder's icon isn't tried any more,
  // even if the name turns out to be no emoji.
  if (!sprite.empty() && !isascii(sprite.back())) return FindEmoji(sprite);
  size_t slash = sprite.rfind('/');
  const std::string last = sprite.substr(slash + 1);
  // "#ea8a32" becomes the icon text "'● #ea8a32", which ReadLayers takes as a written dot and a
  // colour to dye it.
  if (last.starts_with('#') && Color::Parse(last)) return Keep("'● " + last);
  return slash == sprite.npos ? nullptr : table.FindByEnd(sprite.substr(0, slash) + "/*");
}

const Icons::Icon* Icons::FindEmoji(const std::string& emoji) {
  return TheFont().DrawEmoji(emoji).pixels.empty() ? nullptr : Keep(emoji);
}

// Both containers are deques because adding to their end leaves earlier elements in place. The
// returned pointers, which _found and the keys of _drawn hold, stay valid that way.
const Icons::Icon* Icons::Keep(const std::string& picture) {
  std::string_view text = _emojiTexts.emplace_back('"' + picture + '"');
  return &_emojis.emplace_back(Icon{"an emoji", JsonReader(text), picture});
}

Ref<Texture> Icons::TextureOf(const Icon& icon, const std::string& name) {
  return detail::NamedAsset<Texture>(name, [&](const std::string&) {
    constexpr int side = std::end(Sides)[-1];
    Bitmap picture(side, side);
    NamedEntries::Read(icon, [&](JsonReader& in) { picture = Compose(ReadLayers(in), side); });
    Ref<Texture> texture = Texture::Create(side, side, TextureFormat::rgba32, name);
    // Half-transparent white is stored as 0.5 in all channels. Dividing by alpha gives 1, for
    // alpha as well, so alpha is set back to 0.5. Pixels with alpha 0 are skipped, which avoids a
    // division by zero.
    for (int y = 0; y < side; ++y)
      for (int x = 0; x < side; ++x)
        if (Color color = picture.at(x, y); color.a > 0)  // textures don't have premultiplied alpha
          texture->SetPixel(x, y, (color * (1 / color.a)).WithAlpha(color.a));
    return texture;
  });
}

Rect Icons::Draw(const Icon& icon, float pixels, float outline) {
  // Takes the next larger size: 45 pixels give 50. The search leaves out the last size, so
  // anything above 120 ends there, at 156.
  int side = *std::lower_bound(std::begin(Sides), std::end(Sides) - 1, int(pixels));
  std::tuple key(&icon, side, outline);
  if (auto known = _drawn.find(key); known != _drawn.end() && _generation == TheShapes().generation())
    return known->second;

  Bitmap picture(side, side);
  NamedEntries::Read(icon, [&](JsonReader& in) { picture = Compose(ReadLayers(in), side); });
  if (outline > 0) picture = picture.Silhouette(std::max(outline * float(side), 1.0f), Color32());
  Rect texels = TheShapes().Add(side, side, picture.pixels.data());
  // Reads the generation after Add, so that it matches the new place. If it has changed, the older
  // places are dropped before the new one is stored.
  if (std::exchange(_generation, TheShapes().generation()) != TheShapes().generation()) _drawn.clear();
  return _drawn[key] = texels;
}

Ref<Texture> AssetKind<Texture>::Generate(const std::string& name) {
  const Icons::Icon* icon = TheIcons().Find(name);
  return icon ? TheIcons().TextureOf(*icon, name) : Ref<Texture>();
}

}  // namespace engine
