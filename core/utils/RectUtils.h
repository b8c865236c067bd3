#pragma once

#include "engine/Math.h"

namespace engine {
class RectTransform;
}

namespace core {

// ---- points: both coordinates must be greater

inline bool GreaterThen(Vector2 one, Vector2 other) { return one.x > other.x && one.y > other.y; }
inline bool LessThen(Vector2 one, Vector2 other) { return GreaterThen(other, one); }

// ---- rectangles

// The smallest rectangle that contains both.
Rect RectUnion(const Rect& rect1, const Rect& rect2);
// Rectangles that only touch don't overlap.
inline bool Overlaps(const Rect& rect, const Rect& otherRect) {
  return GreaterThen(rect.max(), otherRect.min()) && GreaterThen(otherRect.max(), rect.min());
}
// Whether two rectangles overlap. `intersectsArea` is set to the common area, which may be empty.
bool Intersects(const Rect& rect1, const Rect& rect2, Rect& intersectsArea);
// Whether both corners of rect2 are in rect1. The upper and right edges of rect1 don't count as inside.
inline bool Contains(const Rect& rect1, const Rect& rect2) {
  return rect1.Contains(rect2.min()) && rect1.Contains(rect2.max());
}

Rect WorldRect(const engine::RectTransform& element);

// Whether the two elements overlap, and `rect` is drawn in front of `otherRect`. With `fullOverlapOnly`,
// `rect` must also cover `otherRect` completely.
bool IsRenderingOver(const engine::RectTransform& rect, const engine::RectTransform& otherRect,
                     bool fullOverlapOnly = false);

}  // namespace core
