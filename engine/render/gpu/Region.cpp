#include "engine/render/gpu/Region.h"

namespace engine {
namespace {

// Two rectangles are joined if that adds at most `FewPixels` pixels. They are also joined if the gap between
// them is smaller than `MinGap`, because some graphics cards also draw on the row beside a scissor rectangle.
constexpr int FewPixels = 2000, MinGap = 2;

}  // namespace

void Region::Add(const PixelRect& rect) {
  if (rect.isEmpty()) return;
  const PixelRect reach = rect.Grown(MinGap);
  for (PixelRect& known : _rects) {
    PixelRect both = known.Around(rect);
    if (!known.Meets(reach) && both.area() > known.area() + rect.area() + FewPixels) continue;
    known = _rects.back();
    _rects.pop_back();
    return Add(both);
  }
  _rects.push_back(rect);
}

}  // namespace engine
