#pragma once

#include <string>

#include "libs/base/Ref.h"

namespace gui {
class ButtonProxy;
}

namespace inventory_gui {

// Returns a text such as "3/20" for `quantity` and `maxQuantity`. A low quantity is red. If there is no limit
// (`maxQuantity` is 0), the text is only the quantity.
std::string FillLevelText(int64_t quantity, int64_t maxQuantity);
// Returns `quantity` as a fraction of `maxQuantity`; the result can be above 1. If there is no limit
// (`maxQuantity` is 0), the result is 0 for no items and 1 for any other quantity.
inline float FillLevel(int64_t quantity, int64_t maxQuantity) {
  return maxQuantity > 0 ? float(quantity) / float(maxQuantity) : quantity > 0;
}

void ShowCountTooltip(gui::ButtonProxy& button, std::string_view key);
// Makes each tap on the button call ShowCountTooltip, which shows the translation of `key`.
void ExplainCount(const Ref<gui::ButtonProxy>& button, std::string_view key);

}  // namespace inventory_gui
