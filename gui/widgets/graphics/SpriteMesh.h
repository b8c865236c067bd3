#pragma once

#include <array>
#include <optional>

#include "engine/Math.h"
#include "libs/base/Namespaces.h"

namespace engine {
class Sprite;
}

// Functions for graphics that build their own mesh for a sprite.
namespace gui {

// The four points that divide a rectangle into nine cells, from the lower left to the upper right corner.
using Slices = std::array<Vector2, 4>;

Slices SlicesAround(const Rect& outer, const Rect& inner);
// Returns the slices of a sprite in this rectangle. The borders shrink if there isn't enough room.
Slices SlicesOf(const Sprite& sprite, const Rect& rect, float pixelsPerUnit);
Rect CellOf(const Slices& slices, size_t column, size_t row);

// Returns the part of the rectangle that a stretched sprite covers. It leaves room for the transparent edges
// that were trimmed from the sprite.
Rect WithoutPadding(const Sprite& sprite, const Rect& rect);

// Returns where a pixel of the sprite is in its texture, from 0 to 1.
Vector2 TexturePointOf(const Sprite& sprite, Vector2 pixel);
// The alpha of the sprite's texture at this point, or 1 without a texture; empty if it can't be read.
std::optional<float> AlphaAt(const Sprite& sprite, Vector2 texturePoint);

}  // namespace gui
