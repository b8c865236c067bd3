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

// All that canvases show, back to front. Drawing goes this way, touches the other.
std::vector<ShownCanvas> WalkCanvases();

}  // namespace engine
