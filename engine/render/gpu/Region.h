/*
 * Integer rectangles, and a set of them that covers a part of a picture. Adding to a Region either
 * stores the rectangle or joins it with a known one, so a region may cover more pixels than were
 * added. The rectangles come out in no fixed order.
 */
#pragma once

#include <algorithm>
#include <vector>

#include "engine/Math.h"

namespace engine {

// A rectangle of whole pixels, counted from the picture's lower left corner.
struct PixelRect {
  int left = 0, low = 0, right = 0, high = 0;

  // Rectangles are half open: `right` and `high` lie just outside. Overlap of two rectangles that
  // are apart gives crossed sides, such as left 5 and right 3, which count as empty here.
  bool isEmpty() const { return left >= right || low >= high; }
  int area() const { return isEmpty() ? 0 : (right - left) * (high - low); }
  PixelRect Around(const PixelRect& other) const {
    return {std::min(left, other.left), std::min(low, other.low), std::max(right, other.right),
            std::max(high, other.high)};
  }
  PixelRect Grown(int pixels) const { return {left - pixels, low - pixels, right + pixels, high + pixels}; }
  bool Meets(const PixelRect& other) const { return !Overlap(other).isEmpty(); }
  PixelRect Overlap(const PixelRect& other) const {
    return {std::max(left, other.left), std::max(low, other.low), std::min(right, other.right),
            std::min(high, other.high)};
  }
};

inline PixelRect Whole(Vector2 size) { return {0, 0, int(size.x), int(size.y)}; }

// A part of a picture, made of rectangles that don't touch each other.
class Region {
 public:
  Region() = default;
  explicit Region(const PixelRect& rect) { Add(rect); }
  void Add(const PixelRect& rect);
  void Add(const Region& other) {
    for (const PixelRect& rect : other._rects) Add(rect);
  }
  bool isEmpty() const { return _rects.empty(); }
  auto begin() const { return _rects.begin(); }
  auto end() const { return _rects.end(); }

 private:
  std::vector<PixelRect> _rects;
};

}  // namespace engine
