#pragma once

#include <string>

#include "libs/base/Ref.h"

namespace gui {
class ButtonProxy;
}

namespace inventory_gui {

// A text such as "3/20", with the count in red if the store is nearly empty. If `maxQuantity` is 0, only the
// count is shown.
std::string FillLevelText(int64_t quantity, int64_t maxQuantity);
// How full a store is: 1 means full, and more is possible. If `maxQuantity` is 0, a store that isn't empty
// counts as full.
inline float FillLevel(int64_t quantity, int64_t maxQuantity) {
  return maxQuantity > 0 ? float(quantity) / float(maxQuantity) : quantity > 0;
}

void ShowCountTooltip(gui::ButtonProxy& button, std::string_view key);
// Makes a tap on the button explain the number beside it.
void ExplainCount(const Ref<gui::ButtonProxy>& button, std::string_view key);

}  // namespace inventory_gui
