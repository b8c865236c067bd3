#pragma once

#include <cstdint>
#include <vector>

#include "engine/ui/UIMesh.h"
#include "libs/base/Ref.h"

namespace engine {

class Texture;

// One page of the shapes that the UI draws by itself: letters, icons, round corners, soft edges. Its colours
// have premultiplied alpha; the rows run upwards.
struct ShapePage {
  int width = 0, height = 0;
  std::vector<Color32> pixels;
  uint32_t version = 0;  // counts the changes of the page
  uint32_t generation = 0;
  std::vector<Rect> shapes;  // the shapes of this generation, in the order they were added
};

// The settings for consecutive graphics that are drawn in one go. Their picture comes from `shapes` or, if
// that is null, from `texture`. Without either they are plain white.
struct DrawCall {
  const ShapePage* shapes = nullptr;  // valid until the game ends
  Ref<Texture> texture;
  float gray = 0, flash = 0;  // 0 to 1: how much it is faded to gray, or brightened
  Rect clip;                  // pixels; nothing shows outside
};

// The triangles of one graphic.
struct DrawnGraphic {
  size_t call;
  size_t firstVertex, vertexCount, firstIndex, indexCount;
};

// All that the canvases show, back to front. Positions are pixels, counted from the lower left corner of the
// screen; colours include the alpha of the surrounding groups, and aren't premultiplied.
struct DrawingList {
  std::vector<UIVertex> vertices;
  std::vector<uint32_t> indices;
  std::vector<DrawCall> calls;
  std::vector<DrawnGraphic> graphics;
};

// Builds the list now; layouts are settled first. The list is valid until the next call.
const DrawingList& DrawCanvases();

}  // namespace engine
