#include "engine/ui/looks/Bitmap.h"

#include <algorithm>
#include <cmath>

namespace engine {
namespace {

constexpr Color32 Nothing{0, 0, 0, 0};

uint8_t Byte(float value) { return uint8_t(std::clamp(value + 0.5f, 0.0f, 255.0f)); }

float LightOf(Color32 pixel) { return 0.3f * pixel.r + 0.59f * pixel.g + 0.11f * pixel.b; }

// The mean of what lies in a part of a picture.
Color32 MeanOf(const Bitmap& picture, float left, float low, float side) {
  float sum[4] = {};
  int right = std::min(int(std::ceil(left + side)), picture.width);
  int top = std::min(int(std::ceil(low + side)), picture.height);
  auto share = [side](float from, int at) {
    return (std::min(from + side, float(at + 1)) - std::max(from, float(at))) / side;
  };
  for (int y = std::max(int(low), 0); y < top; ++y)
    for (int x = std::max(int(left), 0); x < right; ++x) {
      Color32 pixel = picture.at(x, y);
      float weight = share(left, x) * share(low, y);
      sum[0] += pixel.r * weight;
      sum[1] += pixel.g * weight;
      sum[2] += pixel.b * weight;
      sum[3] += pixel.a * weight;
    }
  return {Byte(sum[0]), Byte(sum[1]), Byte(sum[2]), Byte(sum[3])};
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
  // The other's pixels for each of ours. When it grows, a whole one is averaged: that blends neighbours.
  float step = std::max(float(other.width) / room.width, float(other.height) / room.height);
  float side = std::max(step, 1.0f);
  Vector2 start = Vector2{float(other.width - side), float(other.height - side)} / 2 - room.center() * step;
  for (int y = 0; y < height; ++y)
    for (int x = 0; x < width; ++x) {
      Color32 over =
          MeanOf(other, start.x + (float(x) + 0.5f) * step, start.y + (float(y) + 0.5f) * step, side);
      if (over.a == 0) continue;
      Color32& under = at(x, y);
      float left = 1 - over.a / 255.0f;
      under = {Byte(over.r + under.r * left), Byte(over.g + under.g * left), Byte(over.b + under.b * left),
               Byte(over.a + under.a * left)};
    }
}

Bitmap Bitmap::Silhouette(float grown, Color32 color) const {
  // How far each pixel is from the shape: distances are handed on forwards, then backwards.
  std::vector<float> far(pixels.size());
  for (size_t i = 0; i < far.size(); ++i) far[i] = pixels[i].a > 40 ? 1 - pixels[i].a / 255.0f : 1e6f;
  static constexpr struct {
    int x, y;
    float length;
  } steps[] = {{-1, 0, 1},      {0, -1, 1},     {-1, -1, 1.41f}, {1, -1, 1.41f},
               {-2, -1, 2.24f}, {2, -1, 2.24f}, {-1, -2, 2.24f}, {1, -2, 2.24f}};
  int count = width * height;
  for (int way : {1, -1})
    for (int i = way > 0 ? 0 : count - 1; i >= 0 && i < count; i += way)
      for (auto [across, up, length] : steps) {
        int x = i % width + across * way, y = i / width + up * way;
        if (x >= 0 && x < width && y >= 0 && y < height)
          far[size_t(i)] = std::min(far[size_t(i)], far[size_t(y * width + x)] + length);
      }
  Bitmap shape(width, height);
  for (size_t i = 0; i < far.size(); ++i) {
    float covered = Clamp01(grown + 1 - far[i]) * color.a / 255;
    shape.pixels[i] = {Byte(color.r * covered), Byte(color.g * covered), Byte(color.b * covered),
                       Byte(255 * covered)};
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
  // What was of middling brightness gets the colour itself; what was brighter runs into white.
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
