#pragma once

#include <string_view>

#include "engine/Math.h"
#include "libs/base/Namespaces.h"

namespace heroes_gui {

// The colour behind the icon of a class of heroes or champions.
struct ClassBackColor {
  static Color GetColorByClass(std::string_view classId);
};

}  // namespace heroes_gui
