#include "engine/ui/drawing/Shapes.h"

#include <algorithm>
#include <cmath>

#include "libs/base/ResettableSingleton.h"

namespace engine {
namespace {

// The ShapePage grows from EmptyHeight to UsualHeight in one step, because each growth delays a frame.
constexpr int EmptyHeight = 8, UsualHeight = 512, HeightStep = 256;
constexpr int Width = 2048, LargestHeight = 4096, ColumnWidth = 8;
constexpr Color32 Nothing{0, 0, 0, 0};

}  // namespace

Shapes& TheShapes() { return ResettableSingleton<Shapes>(); }

Shapes::Shapes() { Begin(); }

void Shapes::Begin() {
  _page.width = Width;
  _page.height = EmptyHeight;
  _page.pixels.assign(size_t(Width) * EmptyHeight, Nothing);
  _discs.clear();
  _page.shapes.clear();
  _skyline.assign(Width / ColumnWidth, 0);
  const Color32 white[16];
  Add(4, 4, white);
}

// Reserves the lowest place in the ShapePage where the shape fits. An empty pixel between shapes keeps their
// colours from mixing.
Rect Shapes::TakeRoom(int width, int height) {
  const int all = int(_skyline.size()), columns = std::min(width / ColumnWidth + 1, all);
  const int* filled = _skyline.data();
  int left = 0, low = LargestHeight + 1;
  for (int column = 0, first = 0; column < all; ++column) {
    if (filled[column] >= low) first = column + 1;
    if (column + 1 - first < columns) continue;
    left = first;
    low = *std::max_element(filled + first, filled + column + 1);
    column = first++;
  }
  if (low + height >= LargestHeight) {
    ++_page.generation;
    Begin();
    return TakeRoom(width, height);
  }
  std::fill_n(_skyline.begin() + left, columns, low + height + 1);
  return {float(left * ColumnWidth), float(low), float(width), float(height)};
}

Rect Shapes::Add(int width, int height, const Color32* pixels) {
  Rect place = TakeRoom(std::min(width, Width), height);
  auto x = int(place.x), y = int(place.y);
  while (y + height >= _page.height) _page.height = std::max(_page.height + HeightStep, UsualHeight);
  _page.pixels.resize(size_t(Width) * size_t(_page.height), Nothing);
  for (int row = 0; row < height; ++row)
    std::copy_n(pixels + row * width, int(place.width), &_page.pixels[size_t((y + row) * Width + x)]);
  ++_page.version;
  return _page.shapes.emplace_back(place);
}

Rect Shapes::Add(int width, int height, const uint8_t* coverage) {
  std::vector<Color32> pixels(size_t(width * height));
  for (Color32& pixel : pixels) {
    uint8_t part = *coverage++;
    pixel = {part, part, part, part};
  }
  return Add(width, height, pixels.data());
}

Rect Shapes::Disc(int radius, float band) {
  radius = std::clamp(radius, 1, 256);
  int quarters = band >= float(radius) ? 0 : int(std::ceil(band * 4));
  auto covered = [](float inside, float band) {
    return Clamp01(inside + 0.5f) - (band > 0 ? Clamp01(inside - band + 0.5f) : 0);
  };
  return Circle(quarters << 10 | radius, radius, covered, float(quarters) / 4);
}

Rect Shapes::SoftDisc() {
  constexpr int radius = 40;
  auto covered = [](float inside, float band) {
    float part = Clamp01(inside / band);
    return part * part * (3 - 2 * part);
  };
  return Circle(0, radius, covered, radius);
}

// Draws a circle, or returns the earlier one for this `key`. `covered` returns the share of a pixel that the
// circle covers; `inside` is how far the pixel lies within the edge.
Rect Shapes::Circle(int key, int radius, float (*covered)(float inside, float band), float band) {
  if (auto known = _discs.find(key); known != _discs.end()) return known->second;
  int size = 2 * radius;
  std::vector<uint8_t> coverage(size_t(size) * size_t(size));
  for (int y = 0; y < size; ++y)
    for (int x = 0; x < size; ++x) {
      float distance = std::hypot(float(x) + 0.5f - float(radius), float(y) + 0.5f - float(radius));
      coverage[size_t(y * size + x)] = uint8_t(255 * covered(float(radius) - distance, band));
    }
  Rect place = Add(size, size, coverage.data());
  return _discs[key] = place;
}

}  // namespace engine
