#pragma once

#include <vector>

#include "engine/ui/Canvas.h"
#include "engine/ui/Graphic.h"

namespace engine {

// A graphic on a canvas, with values from the objects around it.
struct ShownGraphic {
  Graphic* graphic;
  float alpha;  // the combined alpha of all CanvasGroups around the graphic
  Rect clip;    // the visible area, in pixels of the screen
  bool blocksRaycasts;
};

struct WorkingCanvases {
  std::vector<Canvas*> all;
};

struct ShownCanvas {
  Canvas* canvas;
  std::vector<ShownGraphic> graphics;
};

// Finds the graphics of an outermost canvas and of the canvases inside it, from back to front.
std::vector<ShownCanvas> WalkCanvas(Canvas& canvas);
// The graphics of all canvases, from back to front.
std::vector<ShownCanvas> WalkCanvases();
// A number for sorting canvases: those with higher numbers lie above. Different numbers are at least 2^20
// apart, so that a canvas's graphics can be numbered in between.
uint64_t OrderOf(const Canvas& canvas);

}  // namespace engine
