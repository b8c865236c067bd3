#include "engine/ui/looks/Bitmap.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

constexpr Color32 Nothing{0, 0, 0, 0};

uint8_t Byte(float value) { return uint8_t(std::clamp(value + 0.5f, 0.0f, 255.0f)); }

float LightOf(Color32 pixel) { return 0.3f * pixel.r + 0.59f * pixel.g + 0.11f * pixel.b; }

void Cover(Color32& under, Color32 over) {
  if (over.a == 0) return;
  float left = 1 - over.a / 255.0f;
  under = {Byte(over.r + under.r * left), Byte(over.g + under.g * left), Byte(over.b + under.b * left),
           Byte(over.a + under.a * left)};
}

// The pixels that a section of a row or column covers, and how much of each pixel lies in the section.
struct Stretch {
  static constexpr int Longest = 64;
  int first = 0, count = 0;
  float shares[Longest];

  Stretch(float from, float length, int size) : first(std::max(int(from), 0)) {
    count = std::clamp(std::min(int(std::ceil(from + length)), size) - first, 0, Longest);
    for (int i = 0; i < count; ++i)
      shares[i] = (std::min(from + length, float(first + i + 1)) - std::max(from, float(first + i))) / length;
  }
};

Color32 MeanOf(const Bitmap& picture, const Stretch& across, const Stretch& up) {
  if (across.count == 0) return Nothing;
  float r = 0, g = 0, b = 0, a = 0;
  for (int y = 0; y < up.count; ++y) {
    const Color32* row = &picture.at(across.first, up.first + y);
    for (int x = 0; x < across.count; ++x) {
      float weight = across.shares[x] * up.shares[y];
      r += row[x].r * weight;
      g += row[x].g * weight;
      b += row[x].b * weight;
      a += row[x].a * weight;
    }
  }
  return a < 0.5f ? Nothing : Color32(Byte(r), Byte(g), Byte(b), Byte(a));
}

// `row` contains the distance of each pixel in a row from a shape. Shortens it if the way over a neighbour in
// this row or the two before is shorter. `way` is 1 upwards, -1 downwards.
void HandOn(float* row, int width, int stride, int way) {
  const float *near = row - way * stride, *far = near - way * stride;
  for (int x = 0; x < width; ++x) {
    float knight = std::min(std::min(near[x - 2], near[x + 2]), std::min(far[x - 1], far[x + 1])) + 2.24f;
    float diagonal = std::min(near[x - 1], near[x + 1]) + 1.41f;
    row[x] = std::min(std::min(row[x], near[x] + 1), std::min(diagonal, knight));
  }
  for (int i = 0, x = way > 0 ? 0 : width - 1; i < width; ++i, x += way)
    row[x] = std::min(row[x], row[x - way] + 1);
}

}  // namespace

Bitmap::Bitmap(int width, int height)
    : width(width), height(height), pixels(size_t(width * height), Nothing) {}

Bitmap Bitmap::Trimmed() const {
  int left = width, low = height, right = 0, top = 0;
  for (int y = 0; y < height; ++y)
    for (int x = 0; x < width; ++x) {
      if (at(x, y).a < 8) continue;
      left = std::min(left, x);
      low = std::min(low, y);
      right = std::max(right, x + 1);
      top = y + 1;
    }
  if (right == 0) return {};
  Bitmap part(right - left, top - low);
  for (int y = low; y < top; ++y) std::copy_n(&at(left, y), part.width, &part.at(0, y - low));
  return part;
}

void Bitmap::Put(const Bitmap& other, const Rect& room) {
  if (other.pixels.empty()) return;
  // `step` is the width of one pixel of this bitmap, measured in pixels of `other`. Each pixel drawn is the
  // mean of a square in `other` that is at least one pixel wide, so that enlarged pictures look smooth.
  float step = std::max(float(other.width) / room.width, float(other.height) / room.height);
  float side = std::max(step, 1.0f);
  Vector2 start = Vector2{float(other.width - side), float(other.height - side)} / 2 - room.center() * step;
  std::vector<Stretch> columns;
  columns.reserve(size_t(width));
  for (int x = 0; x < width; ++x) columns.emplace_back(start.x + (float(x) + 0.5f) * step, side, other.width);
  Color32* pixel = pixels.data();
  for (int y = 0; y < height; ++y) {
    Stretch up(start.y + (float(y) + 0.5f) * step, side, other.height);
    for (const Stretch& across : columns) Cover(*pixel++, MeanOf(other, across, up));
  }
}

void Bitmap::Put(const Bitmap& other) {
  for (size_t i = 0; i < pixels.size(); ++i) Cover(pixels[i], other.pixels[i]);
}

Bitmap Bitmap::Silhouette(float grown, Color32 color) const {
  // The distance of each pixel from the picture's visible pixels, computed in one pass upwards and one
  // downwards.
  constexpr int margin = 2;
  const int stride = width + 2 * margin;
  std::vector<float> distances(size_t(stride * (height + 2 * margin)), 1e6f);
  auto row = [&](int y) { return &distances[size_t((y + margin) * stride + margin)]; };
  for (int y = 0; y < height; ++y) {
    float* far = row(y);
    for (int x = 0; x < width; ++x)
      if (uint8_t alpha = at(x, y).a; alpha > 40) far[x] = 1 - alpha / 255.0f;
    HandOn(far, width, stride, 1);
  }
  Bitmap shape(width, height);
  for (int y = height - 1; y >= 0; --y) {
    float* far = row(y);
    HandOn(far, width, stride, -1);
    for (int x = 0; x < width; ++x) {
      float covered = std::min(grown + 1 - far[x], 1.0f) * (color.a / 255.0f);
      if (covered > 0)
        shape.at(x, y) = {Byte(color.r * covered), Byte(color.g * covered), Byte(color.b * covered),
                          Byte(255 * covered)};
    }
  }
  return shape;
}

void Bitmap::Dye(const Color& color) {
  float light = 0, covered = 0;
  for (Color32 pixel : pixels) {
    light += LightOf(pixel);
    covered += pixel.a;
  }
  if (light == 0) return;
  // Pixels of average brightness get `color`, others a lighter or darker shade.
  for (Color32& pixel : pixels) {
    if (pixel.a == 0) continue;
    float above = LightOf(pixel) / pixel.a - light / covered;
    auto part = [&](float own) {
      return Byte(pixel.a * Clamp01(above < 0 ? own * (1 + 1.5f * above) : own + (1 - own) * 1.3f * above));
    };
    pixel = {part(color.r), part(color.g), part(color.b), pixel.a};
  }
}

void Bitmap::Mirror() {
  for (int y = 0; y < height; ++y) std::reverse(&at(0, y), &at(0, y) + width);
}

}  // namespace engine
