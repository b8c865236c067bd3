/*
 * Builds the meshes for surfaces that have no picture. AddLook stacks rounded rectangles from the
 * shadow up to the edge, and since later quads cover earlier ones, the order of its steps matters.
 * AddToken draws such a surface in a colour chosen by the sprite's name and writes the name on it,
 * in the words that WordsOf extracts. Texture coordinates come from the shared shapes and the
 * font, and `scale` converts mesh units to pixels for both.
 */
#include "engine/ui/looks/Tiles.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/ui/Palette.h"
#include "engine/ui/drawing/Font.h"
#include "engine/ui/drawing/Shapes.h"
#include "engine/ui/drawing/TextLayout.h"
#include "engine/ui/looks/Theme.h"
#include "libs/base/Text.h"

namespace engine {
namespace {

// A negative `by` enlarges the rectangle, as for the shadow. The size can fall below zero for a
// small place; Add then draws nothing.
Rect Shrunk(const Rect& place, float by) {
  return {place.x + by, place.y + by, place.width - 2 * by, place.height - 2 * by};
}

Color Shaded(const Color& color, float brightness) { return palette::Shade(color, brightness); }

// A rectangle with round corners, and a gradient from its top to its bottom.
struct Round {
  Rect place;
  float radius;
  Color top, bottom;
  float band = 0;  // if not 0, only a band of this width along the edge is drawn
  bool soft = false, hollow = false;
};

// Draws up to nine quads: four corners from a disc, and the sides and middle stretched between
// them.
void Add(UIMesh& mesh, const Round& round, float scale) {
  const Rect& place = round.place;
  // The radius is at least the band's width and one pixel, but at most half of either side: 16
  // becomes 10 in a place of 100 by 20.
  float radius =
      std::min({std::max({round.radius, round.band, 1 / scale}), place.width / 2, place.height / 2});
  if (radius <= 0 || (round.top.a <= 0 && round.bottom.a <= 0)) return;
  // The corners are quarters of a disc. With a radius below 2 pixels, its middle wouldn't be opaque.
  int pixels = std::max(int(radius * scale + 0.5f), 2);
  Rect disc = round.soft ? TheShapes().SoftDisc() : TheShapes().Disc(pixels, round.band * scale);
  Vector2 middle = disc.center();
  const float x[4] = {place.x, place.x + radius, place.xMax() - radius, place.xMax()};
  const float y[4] = {place.y, place.y + radius, place.yMax() - radius, place.yMax()};
  // The disc's middle appears twice, so the inner column and row repeat a single line of the disc
  // over any length, and only the corners show its curve.
  const float u[4] = {disc.x, middle.x, middle.x, disc.xMax()};
  const float v[4] = {disc.y, middle.y, middle.y, disc.yMax()};
  size_t first = mesh.vertices.size();
  for (int column = 0; column < 3; ++column)
    for (int row = 0; row < 3; ++row) {
      bool isHole = column == 1 && row == 1 && (round.hollow || round.band > 0);
      // Cells without an area are left out, for example the middle column if the radius is half of
      // the width.
      if (isHole || x[column + 1] <= x[column] || y[row + 1] <= y[row]) continue;
      mesh.AddQuad(Rect::Between({x[column], y[row]}, {x[column + 1], y[row + 1]}), {},
                   Rect::Between({u[column], v[row]}, {u[column + 1], v[row + 1]}));
    }
  for (UIVertex& vertex : std::span(mesh.vertices).subspan(first))
    vertex.color = Lerp(round.bottom, round.top, (vertex.position.y - place.y) / place.height);
}

void AddRays(UIMesh& mesh, const Look& look, const Rect& place) {
  Vector2 white = TheShapes().white();
  for (int ray = 0; ray < look.rays; ++ray) {
    int first = mesh.vertexCount();
    mesh.AddVertex(place.center(), look.color, white);
    // A ray covers 0.26 steps to both sides of its direction, so about half of the circle stays
    // free. With 12 rays, a step is 30 degrees and a ray 15.6 degrees wide. The first one points
    // up, and all fade out towards their ends.
    for (float side : {-0.26f, 0.26f}) {
      float angle = (float(ray) + side) / float(look.rays) * 2 * std::numbers::pi_v<float>;
      mesh.AddVertex(place.At({0.5f + std::sin(angle) / 2, 0.5f + std::cos(angle) / 2}),
                     look.color.WithAlpha(0), white);
    }
    mesh.AddTriangle(first, first + 1, first + 2);
  }
}

// Chooses the largest font size at which no word is broken. If no size fits, words are broken, or only their
// initials remain.
TextLayout LayOutCaption(const std::string& words, Vector2 room) {
  // `fits` breaks the lines of this same layout again, so what is returned has the size that was
  // tried last.
  TextLayout layout = ReadText(words, false, TextStyle::bold);
  auto fits = [&](float size) {
    BreakLines(layout, size, room.x, true);
    return layout.height <= room.y && layout.width <= room.x;
  };
  for (float size : {26, 22, 19, 17, 15})
    if (fits(size) && !layout.brokeWords) return layout;
  if (fits(15)) return layout;
  // "Golden scroll" is reduced to "GS".
  std::string initials;
  for (const std::string& word : Split(words, ' ')) initials += word.substr(0, 1);
  layout = ReadText(ToUpper(initials), false, TextStyle::bold);
  BreakLines(layout, std::min(26.0f, room.y), room.x, false);
  return layout;
}

}  // namespace

// "Items/goldenScroll_icon" becomes "Golden scroll". A capital starts a new word only after a
// character that isn't one, so "HPBar" stays one word. Digits count as small letters.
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
  // Leaves out words like "icon" or "button", which don't help the player.
  static constexpr std::string_view kinds[] = {"ico",    "icon", "img",  "image", "sprite",
                                               "button", "btn",  "text", "label"};
  std::vector<std::string> kept = Split(words, ' ');
  std::erase_if(kept,
                [](const std::string& word) { return std::ranges::find(kinds, word) != std::end(kinds); });
  // If nothing but such words was found, they stay: "button" gives "Button" rather than an empty
  // caption.
  if (!kept.empty()) words = Join(kept, " ");
  if (!words.empty() && words[0] >= 'a' && words[0] <= 'z') words[0] = char(words[0] - 'a' + 'A');
  return words;
}

void AddLook(UIMesh& mesh, const Look& look, const Rect& place, float scale) {
  if (look.rays > 0) return AddRays(mesh, look, place);
  Color bottom = look.bottom.value_or(look.color);
  // A soft surface consists of its face alone; shadow, depth, gloss, rim and edge are not drawn
  // for it.
  if (look.soft) return Add(mesh, {place, look.radius, look.color, bottom, 0, true}, scale);

  float least = std::min(place.width, place.height), radius = std::min(look.radius, least / 2);
  if (look.shadow > 0) {
    // With a shadow of 10, the rectangle grows by 10 on all sides and moves down by 4.5. It
    // reaches 14.5 below the surface and 5.5 above it.
    Rect below = Shrunk(place, -look.shadow);
    below.y -= look.shadow * 0.45f;
    Color dark{0, 0, 0, 0.6f};
    Add(mesh, {below, radius + 1.6f * look.shadow, dark, dark, 0, true, true}, scale);
  }
  // Each layer extends a little under the frame around it, so that no gap shows.
  float edge = std::min(look.edgeWidth, least / 4), rim = std::min(look.rimWidth, least / 4);
  Round face{Shrunk(place, edge / 2), radius - edge / 2, look.color, bottom};
  float depth = std::min(look.depth, place.height / 8);
  // The side is a full copy of the face in a darker colour. The face then starts higher but keeps
  // its top, so a strip of the copy remains visible below it.
  if (depth > 0) {
    Color side = Shaded(bottom, 0.62f);
    Add(mesh, {face.place, face.radius, side, side}, scale);
    face.place.y += depth + edge / 2;
    face.place.height -= depth + edge / 2;
  }
  Add(mesh, face, scale);
  Rect inner = Shrunk(place, edge);
  inner.y += depth;
  inner.height -= depth;
  // The reflection covers the upper half inside the rim, at most 64 units high, and fades to a
  // sixth of its strength at its lower end.
  if (look.gloss > 0) {
    float inset = rim + std::min(4.0f, least / 10);
    Rect upper = Shrunk(inner, inset);
    float height = std::min(upper.height * 0.5f, 64.0f);
    upper = {upper.x, upper.yMax() - height, upper.width, height};
    Add(mesh,
        {upper, radius - edge - inset, Color().WithAlpha(look.gloss), Color().WithAlpha(look.gloss / 6)},
        scale);
  }
  if (rim > 0) Add(mesh, {inner, radius - edge, look.rim, Shaded(look.rim, 0.72f), rim}, scale);
  // The edge comes last, to cover the outer part of the face that extends under it. It is 0.4
  // pixels wider than `edge`, so that it overlaps the layers inside.
  if (edge > 0) Add(mesh, {place, radius, look.edge, look.edge, edge + 0.4f / scale}, scale);
}

void AddToken(UIMesh& mesh, std::string_view sprite, const Rect& place, float scale) {
  AddLook(mesh, {.color = palette::ColorOfName(sprite), .depth = 4}, place, scale);
  // Leaves 7 units below the caption but 3 above it, because the darker side takes up to 4 units
  // at the bottom.
  Rect room{place.x + 5, place.y + 7, place.width - 10, place.height - 10};
  if (room.width <= 0 || room.height <= 0) return;
  TextLayout layout = LayOutCaption(WordsOf(sprite), room.size());
  float size = layout.fontSize, top = room.center().y + layout.height / 2;
  for (const TextLayout::Line& line : layout.lines) {
    float left = room.center().x - line.width / 2, base = top - line.ascender;
    for (uint32_t i = line.begin; i < line.end; ++i) {
      const TextLetter& letter = layout.letters[i];
      // The glyph is drawn for its size in pixels, but its place is relative to the font size, so
      // it is multiplied by `size` without the scale.
      const Font::Glyph& glyph = TheFont().Draw(letter.code, size * scale, true);
      Rect at{left + letter.x + glyph.place.x * size, base + glyph.place.y * size, glyph.place.width * size,
              glyph.place.height * size};
      if (glyph.texels.width > 0) mesh.AddQuad(at, palette::Chalk, glyph.texels);
    }
    top -= line.height;
  }
}

}  // namespace engine
