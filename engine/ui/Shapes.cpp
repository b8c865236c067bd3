/*
 * Packs small shapes into one page of pixels, in rows from left to right, and enlarges the page by
 * doubling its height. Discs are drawn on first use and then found again by a key made of their
 * measurements. When the page would reach its largest height, it is emptied and its generation
 * goes up; places handed out before are then no longer valid.
 */
#include "engine/ui/Shapes.h"

#include <algorithm>
#include <cmath>
#include <span>

#include "libs/base/PerRun.h"

namespace engine {
namespace {

constexpr int Width = 2048, FirstHeight = 256, LargestHeight = 4096;
constexpr Color32 Nothing{0, 0, 0, 0};

}  // namespace

Shapes& TheShapes() { return PerRun<Shapes>(); }

Shapes::Shapes() { Begin(); }

// Also runs in the middle of Add when the page is full. The white block is added first and so lies
// at (0, 0), where white() expects it.
void Shapes::Begin() {
  _page.width = Width;
  _page.height = FirstHeight;
  _page.pixels.assign(size_t(Width) * FirstHeight, Nothing);
  _discs.clear();
  _x = _page.finishedRows = _page.usedRows = 0;
  const Color32 white[16];
  Add(4, 4, white);
}

Rect Shapes::Add(int width, int height, const Color32* pixels) {
  // A shape that doesn't fit into the rest of the row starts a new one above the highest shape so
  // far: at _x = 2040, a width of 20 would end at 2060.
  if (_x + width > Width) {
    _x = 0;
    _page.finishedRows = _page.usedRows;
  }
  if (_page.finishedRows + height >= LargestHeight) {
    ++_page.generation;
    Begin();
  }
  int y = _page.finishedRows;
  while (y + height >= _page.height) _page.height *= 2;
  // The width never changes, so growing keeps every existing texel at its place.
  _page.pixels.resize(size_t(Width) * size_t(_page.height), Nothing);
  for (int row = 0; row < height; ++row)
    std::copy_n(pixels + row * width, std::min(width, Width), &_page.pixels[size_t((y + row) * Width + _x)]);
  ++_page.version;
  Rect place{float(_x), float(y), float(std::min(width, Width)), float(height)};
  // An empty texel between neighbours, so that they don't bleed into each other.
  _x += width + 1;
  _page.usedRows = std::max(_page.usedRows, y + height + 1);
  return place;
}

Rect Shapes::Add(int width, int height, const uint8_t* coverage) {
  std::vector<Color32> pixels;
  pixels.reserve(size_t(width * height));
  // Coverage goes into all four parts, which gives white with premultiplied alpha.
  for (uint8_t part : std::span(coverage, size_t(width * height)))
    pixels.emplace_back(part, part, part, part);
  return Add(width, height, pixels.data());
}

Rect Shapes::Disc(int radius, float band) {
  radius = std::clamp(radius, 1, 256);
  // The band is rounded up to quarters of a pixel: 1.1 becomes 5 quarters, or 1.25. 0 quarters
  // mean a full disc.
  int quarters = band >= float(radius) ? 0 : int(std::ceil(band * 4));
  auto covered = [](float inside, float band) {
    return Clamp01(inside + 0.5f) - (band > 0 ? Clamp01(inside - band + 0.5f) : 0);
  };
  // The radius is at most 256 and fits into the lower 10 bits. It is at least 1, which leaves the
  // key 0 to SoftDisc.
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

// `inside` is how far a pixel lies within the circle's edge.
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
  // Stored only after Add, because Add may begin the page anew and clear _discs.
  return _discs[key] = place;
}

}  // namespace engine
