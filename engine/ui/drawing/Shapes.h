#pragma once

#include <unordered_map>
#include <vector>

#include "engine/ui/drawing/DrawingList.h"

namespace engine {

// Keeps the page of shapes that the UI draws by itself, and adds new shapes when they are first needed.
// Places are in texels of the page. They stay valid until the page is full. Then the page is cleared and
// filled anew.
class Shapes {
 public:
  Shapes();

  const ShapePage& page() const { return _page; }
  // Counts how often the page was cleared. Places of an earlier generation are no longer valid.
  uint32_t generation() const { return _page.generation; }

  // A point in the middle of a white area.
  Vector2 white() const { return {2, 2}; }
  // A circle with this radius, to be drawn at exactly this size: filled, or with `band` a ring of that width.
  Rect Disc(int radius, float band = 0);
  // A circle that fades from its middle to its edge, to be drawn at any size.
  Rect SoftDisc();
  // Adds a new shape to the page and returns its place. `pixels` has `width` pixels a row, the lowest first.
  // For a white shape it is enough to say how much of each pixel it covers.
  Rect Add(int width, int height, const Color32* pixels);
  Rect Add(int width, int height, const uint8_t* coverage);

 private:
  void Begin();
  Rect TakeRoom(int width, int height);
  Rect Circle(int key, int radius, float (*covered)(float inside, float band), float band);

  ShapePage _page;
  std::vector<int> _skyline;  // how high each narrow column of the page is filled
  std::unordered_map<int, Rect> _discs;
};

Shapes& TheShapes();

}  // namespace engine
