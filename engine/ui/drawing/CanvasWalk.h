#pragma once

#include <vector>

#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"

namespace engine {

// A graphic as its canvas shows it.
struct ShownGraphic {
  Graphic* graphic;
  float alpha;  // of all groups around it
  Rect clip;    // pixels
  bool blocksRaycasts;
};

struct WorkingCanvases {
  std::vector<Canvas*> all;
};

struct ShownCanvas {
  Canvas* canvas;
  std::vector<ShownGraphic> graphics;
};

// All that a canvas which covers the screen shows, including the canvases inside it, back to front.
std::vector<ShownCanvas> WalkCanvas(Canvas& canvas);
// All canvases, back to front.
std::vector<ShownCanvas> WalkCanvases();
// A number for the order of canvases: a higher one lies above. There is room for 2^20 graphics before the
// next number.
uint64_t OrderOf(const Canvas& canvas);

}  // namespace engine
