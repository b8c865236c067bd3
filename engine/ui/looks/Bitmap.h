#pragma once

#include <vector>

#include "engine/ui/UIMesh.h"

namespace engine {

// A small picture while it is being drawn. Its colours have premultiplied alpha; the lowest row comes first.
struct Bitmap {
  int width = 0, height = 0;
  std::vector<Color32> pixels;

  Bitmap() = default;
  Bitmap(int width, int height);  // fully transparent
  Color32& at(int x, int y) { return pixels[size_t(y * width + x)]; }
  const Color32& at(int x, int y) const { return pixels[size_t(y * width + x)]; }

  // A copy without the transparent margins.
  Bitmap Trimmed() const;
  // Draws another picture over this one, as large as fits into `room` without distortion.
  void Put(const Bitmap& other, const Rect& room);
  // Draws a picture of the same size over this one.
  void Put(const Bitmap& other);
  // The picture's shape in one colour, enlarged by `grown` pixels on all sides.
  Bitmap Silhouette(float grown, Color32 color) const;
  // Paints the whole picture in shades of `color`.
  void Dye(const Color& color);
  void Mirror();
};

}  // namespace engine
