#pragma once

#include "engine/Math.h"

namespace engine {
class RectTransform;
}

namespace core {

// ---- points: both coordinates count

inline bool GreaterThen(Vector2 one, Vector2 other) { return one.x > other.x && one.y > other.y; }
inline bool LessThen(Vector2 one, Vector2 other) { return GreaterThen(other, one); }

// ---- rectangles

// The smallest rectangle around both.
Rect RectUnion(const Rect& rect1, const Rect& rect2);
// Touching edges are no overlap.
inline bool Overlaps(const Rect& rect, const Rect& otherRect) {
  return GreaterThen(rect.max(), otherRect.min()) && GreaterThen(otherRect.max(), rect.min());
}
// The same, and the common area, which is empty at (0, 0) when there is none.
bool Intersects(const Rect& rect1, const Rect& rect2, Rect& intersectsArea);
// Both corners of rect2 lie in rect1, whose upper and right edges don't belong to it.
inline bool Contains(const Rect& rect1, const Rect& rect2) {
  return rect1.Contains(rect2.min()) && rect1.Contains(rect2.max());
}

// What an element covers in the world; the functions above take these.
Rect WorldRect(const engine::RectTransform& element);

// Whether `rect` lies on top where the two elements overlap. With `fullOverlapOnly` it must also cover all of
// the other.
bool IsRenderingOver(const engine::RectTransform& rect, const engine::RectTransform& otherRect,
                     bool fullOverlapOnly = false);

}  // namespace core
