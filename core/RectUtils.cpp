/*
 * Computes unions and overlaps of rectangles, and the rectangle that a UI element covers in the
 * world.
 */
#include "core/RectUtils.h"

#include <algorithm>

#include "engine/ui/RectTransform.h"

namespace core {

// Includes the gap between the two: x from 0 to 2 and from 5 to 6 give 0 to 6.
Rect RectUnion(const Rect& rect1, const Rect& rect2) {
  return Rect::Between({std::min(rect1.x, rect2.x), std::min(rect1.y, rect2.y)},
                       {std::max(rect1.xMax(), rect2.xMax()), std::max(rect1.yMax(), rect2.yMax())});
}

bool Intersects(const Rect& rect1, const Rect& rect2, Rect& intersectsArea) {
  bool overlap = Overlaps(rect1, rect2);
  // Overwritten in either case, so the caller never keeps an old area.
  intersectsArea = overlap ? rect1.Overlap(rect2) : Rect();
  return overlap;
}

Rect WorldRect(const engine::RectTransform& element) {
  // Two opposite corners are enough; their depth is dropped.
  auto corners = element.worldCorners();
  return Rect::Between(Vector2(corners[0]), Vector2(corners[2]));
}

}  // namespace core
