/*
 * Draws tiles and their captions as meshes, guided by sprite names. Keywords in a name choose its
 * look once per run; AddTile and AddCaption share that record, which also keeps the caption for
 * the last room it was laid out in. Captions are added after tiles so that they lie on top. Discs
 * and letters are requested in pixels but placed in canvas units, hence the scale. The mesh's
 * usesShapes stays as the caller left it.
 */
#include "engine/ui/Tiles.h"

#include <algorithm>
#include <string>
#include <unordered_map>

#include "engine/ui/Font.h"
#include "engine/ui/Palette.h"
#include "engine/ui/Shapes.h"
#include "engine/ui/TextLayout.h"
#include "libs/base/PerRun.h"
#include "libs/base/Text.h"

namespace engine {
namespace {

struct Look {
  Color32 color;
  float radius = 12;  // of the corners, at most
  float depth = 0;    // how far the tile stands out; its lower edge shows
  bool shadow = false;
  bool isToken = false;  // it bears its name
};

// The first test that matches wins, so their order matters: "bar_bg" skips the bar test because of
// "bg" and becomes an inset, while "panel_bg" is still a panel. Only the part after the last slash
// counts; without a slash, npos + 1 is 0 and the whole name is used.
Look LookByName(std::string_view sprite) {
  std::string name = ToLower(sprite.substr(sprite.rfind('/') + 1));
  auto says = [&](std::initializer_list<std::string_view> words) {
    return std::ranges::any_of(words, [&](std::string_view word) { return name.find(word) != name.npos; });
  };
  if (says({"button", "btn"})) return {.color = palette::Button, .radius = 18, .depth = 6};
  if (says({"glow", "shadow", "shine", "light"})) return {.color = {255, 255, 255, 40}, .radius = 40};
  bool behind = says({"back", "bg", "frame"});
  if (!behind && says({"bar", "fill", "progress"})) return {.color = palette::Bar};
  if (says({"panel", "window", "card", "popup"}))
    return {.color = palette::Panel, .radius = 28, .shadow = true};
  if (behind || says({"field", "slot", "inset"})) return {.color = palette::Inset, .radius = 16};
  return {.color = palette::ColorOfName(sprite), .radius = 16, .depth = 4, .isToken = true};
}

// What was worked out for a name, in this run.
struct KnownTile {
  Look look;
  TextLayout caption;  // laid out for this room
  // No real room has a negative size, so the first AddCaption lays the caption out.
  Vector2 room{-1, -1};
};
struct KnownTiles {
  std::unordered_map<std::string, KnownTile> all;
};

// The returned reference stays valid while other names are added, because an unordered_map doesn't
// move its elements when it grows.
KnownTile& TileOf(std::string_view sprite) {
  auto [known, isNew] = PerRun<KnownTiles>().all.try_emplace(std::string(sprite));
  if (isNew) known->second.look = LookByName(sprite);
  return known->second;
}

// The largest letters that let every word stay whole; else words are broken, or only their initials remain.
TextLayout LayOutCaption(const std::string& words, Vector2 room) {
  TextLayout layout = ReadText(words, false, TextStyle::bold);
  auto fits = [&](float size) {
    BreakLines(layout, size, room.x, true);
    return layout.height <= room.y && layout.width <= room.x;
  };
  for (float size : {26, 22, 19, 17, 15})
    if (fits(size) && !layout.brokeWords) return layout;
  // No size kept all words whole, so broken words are now accepted, if the lines fit at the
  // smallest size.
  if (fits(15)) return layout;
  std::string initials;
  for (const std::string& word : Split(words, ' ')) initials += word.substr(0, 1);
  layout = ReadText(ToUpper(initials), false, TextStyle::bold);
  BreakLines(layout, std::min(26.0f, room.y), room.x, false);
  return layout;
}

Color32 Tinted(Color32 color, Color32 tint) { return Color(color) * Color(tint); }

}  // namespace

// A capital begins a new word only after a character that isn't one: "slot2Icon" splits before the
// "I", but "HPBar" stays together as "Hpbar".
std::string WordsOf(std::string_view name) {
  std::string words;
  bool inWord = false, wasSmall = false;
  for (char letter : name.substr(name.rfind('/') + 1)) {
    bool large = letter >= 'A' && letter <= 'Z';
    if (letter == '_' || letter == ' ' || letter == '-') {
      inWord = false;
      continue;
    }
    if (!words.empty() && (!inWord || (large && wasSmall))) words += ' ';
    inWord = true;
    wasSmall = !large;
    words += char(large ? letter - 'A' + 'a' : letter);
  }
  // What kind of thing it is can be seen.
  static constexpr std::string_view kinds[] = {"ico",    "icon", "img",  "image", "sprite",
                                               "button", "btn",  "text", "label"};
  std::vector<std::string> kept = Split(words, ' ');
  std::erase_if(kept,
                [](const std::string& word) { return std::ranges::find(kinds, word) != std::end(kinds); });
  // A name made only of such words, like "btn_icon", keeps them all, so that the result isn't
  // empty.
  if (!kept.empty()) words = Join(kept, " ");
  if (!words.empty() && words[0] >= 'a' && words[0] <= 'z') words[0] = char(words[0] - 'a' + 'A');
  return words;
}

// Cuts a disc into quarters for the corners and stretches its middle lines over the edges and the
// centre. The radius is at most half the shorter side: 28 on a place of 100 by 20 becomes 10,
// which leaves the middle row empty, so 6 quads are added instead of 9. A radius of 0 adds nothing
// at all, not a rectangle with sharp corners.
void AddRoundRect(UIMesh& mesh, const Rect& place, float radius, Color32 color, float scale, bool soft) {
  radius = std::min({radius, place.width / 2, place.height / 2});
  if (radius <= 0) return;
  Rect disc = TheShapes().Disc(std::max(int(radius * scale + 0.5f), 1), soft);
  Vector2 middle = disc.center();
  const float x[4] = {place.x, place.x + radius, place.xMax() - radius, place.xMax()};
  const float y[4] = {place.y, place.y + radius, place.yMax() - radius, place.yMax()};
  const float u[4] = {disc.x, middle.x, middle.x, disc.xMax()};
  const float v[4] = {disc.y, middle.y, middle.y, disc.yMax()};
  for (int column = 0; column < 3; ++column)
    for (int row = 0; row < 3; ++row)
      if (x[column + 1] > x[column] && y[row + 1] > y[row])
        mesh.AddQuad(Rect::Between({x[column], y[row]}, {x[column + 1], y[row + 1]}), color,
                     Rect::Between({u[column], v[row]}, {u[column + 1], v[row + 1]}));
}

void AddTile(UIMesh& mesh, std::string_view sprite, const Rect& place, Color32 tint, float scale) {
  const Look& look = TileOf(sprite).look;
  Rect face = place;
  // The shadow reaches 14 units beyond the sides, 22 below and 6 above, and fades with the tint's
  // alpha.
  if (look.shadow)
    AddRoundRect(mesh, {place.x - 14, place.y - 22, place.width + 28, place.height + 28}, look.radius + 22,
                 Color32(0, 0, 0, uint8_t(tint.a * 0.35f)), scale, true);
  // The darker shape goes in first and the raised face covers all but its lower edge. A button
  // with depth 6 must be higher than 36 units for this; lower ones are drawn flat.
  if (look.depth > 0 && place.height > 6 * look.depth) {
    AddRoundRect(mesh, place, look.radius, Tinted(palette::Shade(look.color, 0.68f), tint), scale);
    face.y += look.depth;
    face.height -= look.depth;
  }
  AddRoundRect(mesh, face, look.radius, Tinted(look.color, tint), scale);
}

void AddCaption(UIMesh& mesh, std::string_view sprite, const Rect& place, Color32 tint, float scale) {
  KnownTile& tile = TileOf(sprite);
  if (!tile.look.isToken) return;
  // A token's lower edge takes 4 units, so 7 below and 3 above leave equal space on its face.
  Rect room{place.x + 5, place.y + 7, place.width - 10, place.height - 10};
  // Moving a tile keeps its layout. Images of different sizes that share a sprite also share this
  // record, and replace each other's layout when drawn in turn.
  if (tile.room.x != room.width || tile.room.y != room.height) {
    tile.room = room.size();
    tile.caption = LayOutCaption(WordsOf(sprite), room.size());
  }
  const TextLayout& layout = tile.caption;
  Color32 color = Tinted(palette::Chalk, tint);
  float size = layout.fontSize, top = room.center().y + layout.height / 2;
  for (const TextLayout::Line& line : layout.lines) {
    float left = room.center().x - line.width / 2, base = top - line.ascender;
    for (uint32_t i = line.begin; i < line.end; ++i) {
      const TextLetter& letter = layout.letters[i];
      // The glyph is drawn for its size in pixels, but its place is in parts of the font size, so
      // only `size` scales it below.
      const Font::Glyph& glyph = TheFont().Draw(letter.code, size * scale, true);
      Rect at{left + letter.x + glyph.place.x * size, base + glyph.place.y * size, glyph.place.width * size,
              glyph.place.height * size};
      if (glyph.texels.width > 0) mesh.AddQuad(at, color, glyph.texels);
    }
    top -= line.height;
  }
}

}  // namespace engine
