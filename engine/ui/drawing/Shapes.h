#pragma once

#include <unordered_map>
#include <vector>

#include "engine/ui/drawing/DrawingList.h"

namespace engine {

// Draws shapes into the ShapePage (DrawingList.h) when they are first needed, and returns their places there,
// in pixels. When the ShapePage is full, it is cleared, and all places returned so far become invalid.
class Shapes {
 public:
  Shapes();

  const ShapePage& page() const { return _page; }
  // Counts how often the ShapePage was cleared. Places are only valid until this number changes.
  uint32_t generation() const { return _page.generation; }

  // A white point of the ShapePage: the UV for areas in one colour.
  Vector2 white() const { return {2, 2}; }
  // A circle with this radius in pixels, to be drawn at exactly this size. With `band` it is a ring of that
  // width.
  Rect Disc(int radius, float band = 0);
  // A circle that fades from its middle to its edge. It can be drawn at any size.
  Rect SoftDisc();
  // Adds a shape to the ShapePage and returns its place there. The lowest row of pixels comes first. A white
  // shape can be given as `coverage`: how much of each pixel it covers, from 0 to 255.
  Rect Add(int width, int height, const Color32* pixels);
  Rect Add(int width, int height, const uint8_t* coverage);

 private:
  void Begin();
  Rect TakeRoom(int width, int height);
  Rect Circle(int key, int radius, float (*covered)(float inside, float band), float band);

  ShapePage _page;
  std::vector<int> _skyline;  // how high _page is filled, for each column of ColumnWidth pixels
  std::unordered_map<int, Rect> _discs;
};

Shapes& TheShapes();

}  // namespace engine
