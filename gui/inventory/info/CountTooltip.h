#pragma once

#include <string>

#include "libs/base/Ref.h"

namespace gui {
class ButtonProxy;
}

namespace inventory_gui {

// A text such as "3/20", with low quantities in red. Without a limit (`maxQuantity` is 0), only the quantity.
std::string FillLevelText(int64_t quantity, int64_t maxQuantity);
// `quantity` as a fraction of `maxQuantity`; can be above 1. Without a limit (`maxQuantity` is 0), 1 for
// anything but 0.
inline float FillLevel(int64_t quantity, int64_t maxQuantity) {
  return maxQuantity > 0 ? float(quantity) / float(maxQuantity) : quantity > 0;
}

void ShowCountTooltip(gui::ButtonProxy& button, std::string_view key);
// Makes a tap on the button show the translation of `key` as a tooltip.
void ExplainCount(const Ref<gui::ButtonProxy>& button, std::string_view key);

}  // namespace inventory_gui
