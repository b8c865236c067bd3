#pragma once

#include <cstdint>
#include <vector>

#include "engine/ui/UIMesh.h"
#include "libs/base/Ref.h"

namespace engine {

class Texture;

// A picture with the shapes that the UI draws by itself: letters, icons, round corners, soft edges. The
// colours have premultiplied alpha; the lowest row comes first.
struct ShapePage {
  int width = 0, height = 0;
  std::vector<Color32> pixels;
  uint32_t version = 0;  // counts the changes of `pixels`
  uint32_t generation = 0;
  std::vector<Rect> shapes;  // the places of all shapes in `pixels`, in the order they were added
};

// Settings for consecutive graphics that are drawn together. Their UVs refer to `shapes` or, if `shapes` is
// null, to `texture`.
struct DrawCall {
  const ShapePage* shapes = nullptr;  // stays valid until the game ends
  Ref<Texture> texture;
  float gray = 0, flash = 0;  // 0 to 1: how much the graphics are grayed or brightened
  // If above 0, the graphics' colours aren't for the texture, but for a line around what it shows. This is
  // the line's width, as a fraction of the texture's.
  float outline = 0;
  Rect clip;  // the visible area, in pixels of the screen
};

// A graphic. `call` is an index into DrawingList::calls.
struct DrawnGraphic {
  size_t call;
  size_t firstVertex, vertexCount, firstIndex, indexCount;
};

// Everything that the canvases show, from back to front. Positions are in pixels from the lower left corner
// of the screen. Colours already include the alpha of CanvasGroups, and aren't premultiplied.
struct DrawingList {
  std::vector<UIVertex> vertices;
  std::vector<uint32_t> indices;
  std::vector<DrawCall> calls;
  std::vector<DrawnGraphic> graphics;
};

// Computes changed layouts, then lists everything on the canvases. The list is valid until the next call.
const DrawingList& DrawCanvases();

}  // namespace engine
