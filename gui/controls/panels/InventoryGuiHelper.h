#pragma once

#include <string>

#include "engine/Math.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Colours that show how full the inventory is.
struct InventoryGuiHelper {
  static Color GetIndicatorColor(float progress, const Color& defaultColor);
  // Puts the colour, the count and the limit into `pattern`, such as "<color=#{0}>{1}</color>/{2}".
  static std::string ConstructInventoryIndicatorText(int64_t currentCount, int64_t currentLimit,
                                                     std::string_view pattern, const Color& defaultColor);
};

}  // namespace gui
