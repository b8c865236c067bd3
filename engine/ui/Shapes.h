#pragma once

#include <unordered_map>

#include "engine/ui/DrawingList.h"

namespace engine {

// Keeps the page of shapes that the UI draws by itself, and draws new ones into it when they are first
// needed. Places are texels of the page. The page only grows taller, so they hold until it is full and begins
// anew.
class Shapes {
 public:
  Shapes();

  const ShapePage& page() const { return _page; }
  // Counts how often the page began anew: whoever kept a place compares it.
  uint32_t generation() const { return _generation; }

  // In the middle of a covered area.
  Vector2 white() const { return {2, 2}; }
  // A full circle with this radius, drawn for exactly that size. A soft one fades from its middle to its
  // edge.
  Rect Disc(int radius, bool soft = false);
  // Room for a new shape, and its texels: `coverage` has `width` bytes a row, the lowest first.
  Rect Add(int width, int height, const uint8_t* coverage);

 private:
  void Begin();

  ShapePage _page;
  uint32_t _generation = 0;
  int _x = 0, _y = 0, _rowHeight = 0;
  std::unordered_map<int, Rect> _discs;
};

Shapes& TheShapes();

}  // namespace engine
