#pragma once

#include <vector>

#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"

namespace engine {

// A graphic as its canvas shows it.
struct ShownGraphic {
  Graphic* graphic;
  float alpha;  // the product of the alphas of all groups around the graphic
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

// Everything that an outermost canvas shows, including the canvases inside it, from back to front.
std::vector<ShownCanvas> WalkCanvas(Canvas& canvas);
// All canvases, back to front.
std::vector<ShownCanvas> WalkCanvases();
// A number for sorting canvases: a higher one lies above. The numbers are at least 2^20 apart, so that the
// graphics of a canvas can be numbered in between.
uint64_t OrderOf(const Canvas& canvas);

}  // namespace engine
