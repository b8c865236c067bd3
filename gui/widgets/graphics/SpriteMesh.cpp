/*
 * Turns a sprite's rectangle, border and padding into mesh geometry and texture lookups. Four
 * corner points stand for a grid of three by three cells: SlicesOf and SlicesAround compute them,
 * and CellOf reads one cell back. For hit tests, a point from TexturePointOf can go to AlphaAt.
 */
#include "gui/widgets/graphics/SpriteMesh.h"

#include <algorithm>
#include <cmath>

#include "engine/ui/Sprite.h"

namespace gui {

Slices SlicesAround(const Rect& outer, const Rect& inner) {
  return {outer.min(), inner.min(), inner.max(), outer.max()};
}

Slices SlicesOf(const Sprite& sprite, const Rect& rect, float pixelsPerUnit) {
  Vector2 low = Vector2{sprite.border.x, sprite.border.y} / pixelsPerUnit;
  Vector2 high = Vector2{sprite.border.z, sprite.border.w} / pixelsPerUnit;
  // Shrinks both borders of an axis by the same factor, so that they meet instead of overlapping.
  // Borders of 20 and 40 in a width of 30 get the factor 0.5 and become 10 and 20.
  auto share = [](float room, float needed) { return needed > room && needed > 0 ? room / needed : 1; };
  Vector2 fit{share(rect.width, low.x + high.x), share(rect.height, low.y + high.y)};
  return {rect.min() + Vector2{sprite.padding.x, sprite.padding.y} / pixelsPerUnit, rect.min() + low * fit,
          rect.max() - high * fit, rect.max() - Vector2{sprite.padding.z, sprite.padding.w} / pixelsPerUnit};
}

Rect CellOf(const Slices& slices, size_t column, size_t row) {
  return Rect::Between({slices[column].x, slices[row].y}, {slices[column + 1].x, slices[row + 1].y});
}

Rect WithoutPadding(const Sprite& sprite, const Rect& rect) {
  float width = std::nearbyint(sprite.rect.width), height = std::nearbyint(sprite.rect.height);
  if (width <= 0 || height <= 0) return rect;
  const Vector4& cut = sprite.padding;
  return Rect::Between(rect.At({cut.x / width, cut.y / height}),
                       rect.At({1 - cut.z / width, 1 - cut.w / height}));
}

Vector2 TexturePointOf(const Sprite& sprite, Vector2 pixel) {
  return sprite.outerUV().At({Clamp01(pixel.x / sprite.rect.width), Clamp01(pixel.y / sprite.rect.height)});
}

std::optional<float> AlphaAt(const Sprite& sprite, Vector2 texturePoint) {
  if (!sprite.texture) return 1;
  const Texture& texture = *sprite.texture;
  if (texture.rawData().empty()) return {};
  // Pixel centres lie at half coordinates. In a texture 4 pixels wide, x = 0.5 gives 1.5, an equal
  // blend of pixels 1 and 2.
  Vector2 point = texturePoint * texture.size() - Vector2{0.5f, 0.5f};
  Vector2 corner{std::floor(point.x), std::floor(point.y)}, part = point - corner;
  auto alpha = [&](int right, int up) {
    return Color(texture.GetPixel(std::clamp(int(corner.x) + right, 0, texture.width() - 1),
                                  std::clamp(int(corner.y) + up, 0, texture.height() - 1)))
        .a;
  };
  return Lerp(Lerp(alpha(0, 0), alpha(1, 0), part.x), Lerp(alpha(0, 1), alpha(1, 1), part.x), part.y);
}

}  // namespace gui
