#pragma once

#include <string>
#include <vector>

#include "engine/Math.h"

namespace scene {

struct ReColorPaletteColor {
  std::string name;  // unique among all palettes
  Color color;
  FIELDS(name, color)
};

// The colours that some clothes can be dyed in, in the order they are offered.
struct ReColorPalette {
  std::string name;
  std::vector<ReColorPaletteColor> colors;
  FIELDS(name, colors)
};

}  // namespace scene
