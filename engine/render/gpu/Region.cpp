#include "engine/render/gpu/Region.h"

namespace engine {
namespace {

// Two rectangles are joined if that adds fewer pixels than this. They are also joined if the gap between them
// is too small: with several samples per pixel, some cards draw on the row beside a scissor rectangle, too.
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
