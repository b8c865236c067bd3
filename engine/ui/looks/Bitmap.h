#pragma once

#include <vector>

#include "engine/ui/UIMesh.h"

namespace engine {

// A small picture while it is being made. Its colours hold their alpha already; the lowest row comes first.
struct Bitmap {
  int width = 0, height = 0;
  std::vector<Color32> pixels;

  Bitmap() = default;
  Bitmap(int width, int height);  // clear
  Color32& at(int x, int y) { return pixels[size_t(y * width + x)]; }
  const Color32& at(int x, int y) const { return pixels[size_t(y * width + x)]; }

  // A copy without the clear edges.
  Bitmap Trimmed() const;
  // Draws another picture over it, as large as fits into `room` in its own proportions.
  void Put(const Bitmap& other, const Rect& room);
  // Draws a picture of the same size over it.
  void Put(const Bitmap& other);
  // The picture's shape in one colour, grown by so many pixels on all sides.
  Bitmap Silhouette(float grown, Color32 color) const;
  // Keeps light and shade, and changes all colours to this one.
  void Dye(const Color& color);
  void Mirror();
};

}  // namespace engine
