#include "engine/ui/Shapes.h"

#include <algorithm>
#include <cmath>

#include "libs/base/PerRun.h"

namespace engine {
namespace {

constexpr int Width = 2048, FirstHeight = 256, LargestHeight = 4096;

}  // namespace

Shapes& TheShapes() { return PerRun<Shapes>(); }

Shapes::Shapes() { Begin(); }

void Shapes::Begin() {
  _page.width = Width;
  _page.height = FirstHeight;
  _page.coverage.assign(size_t(Width) * FirstHeight, 0);
  _discs.clear();
  _x = _y = _rowHeight = 0;
  const uint8_t white[16] = {255, 255, 255, 255, 255, 255, 255, 255, 255, 255, 255, 255, 255, 255, 255, 255};
  Add(4, 4, white);
}

Rect Shapes::Add(int width, int height, const uint8_t* coverage) {
  width = std::min(width, Width);
  if (_x + width > Width) {
    _x = 0;
    _y += _rowHeight;
    _rowHeight = 0;
  }
  if (_y + height > LargestHeight) {
    ++_generation;
    Begin();
  }
  while (_y + height > _page.height) _page.height *= 2;
  _page.coverage.resize(size_t(Width) * size_t(_page.height), 0);
  for (int row = 0; row < height; ++row)
    std::copy_n(coverage + row * width, width, &_page.coverage[size_t(_y + row) * Width + size_t(_x)]);
  ++_page.version;
  Rect place{float(_x), float(_y), float(width), float(height)};
  // An empty texel between neighbours, so that they don't bleed into each other.
  _x += width + 1;
  _rowHeight = std::max(_rowHeight, height + 1);
  return place;
}

Rect Shapes::Disc(int radius, bool soft) {
  radius = std::clamp(radius, 1, 256);
  int key = soft ? -radius : radius;
  if (auto known = _discs.find(key); known != _discs.end()) return known->second;
  int size = 2 * radius;
  std::vector<uint8_t> coverage(size_t(size) * size_t(size));
  for (int y = 0; y < size; ++y)
    for (int x = 0; x < size; ++x) {
      float distance = std::hypot(float(x) + 0.5f - float(radius), float(y) + 0.5f - float(radius));
      float covered = Clamp01(soft ? 1 - distance / float(radius) : float(radius) - distance + 0.5f);
      if (soft) covered *= covered * (3 - 2 * covered);
      coverage[size_t(y * size + x)] = uint8_t(255 * covered);
    }
  Rect place = Add(size, size, coverage.data());
  return _discs[key] = place;
}

}  // namespace engine
