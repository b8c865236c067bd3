#pragma once

#include <array>
#include <optional>

#include "engine/Math.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Sprite;
}

// Functions for graphics that lay out their sprites by themselves.
namespace gui {

// The four lines that cut a rectangle into nine, from its lower left corner to its upper right one.
using Slices = std::array<Vector2, 4>;

Slices SlicesAround(const Rect& outer, const Rect& inner);
// The slices of a sprite in this rectangle. Borders that have no room shrink.
Slices SlicesOf(const Sprite& sprite, const Rect& rect, float pixelsPerUnit);
Rect CellOf(const Slices& slices, size_t column, size_t row);

// The part of the rectangle that a stretched sprite covers, without the clear edges that were cut off the
// sprite.
Rect WithoutPadding(const Sprite& sprite, const Rect& rect);

// Where a pixel of the sprite lies in its texture, from 0 to 1.
Vector2 TexturePointOf(const Sprite& sprite, Vector2 pixel);
// How opaque the sprite's texture is there. A sprite without a texture is opaque; none when the texture can't
// be read.
std::optional<float> AlphaAt(const Sprite& sprite, Vector2 texturePoint);

}  // namespace gui
