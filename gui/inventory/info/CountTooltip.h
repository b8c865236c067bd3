#pragma once

#include <string>

#include "libs/base/Ref.h"

namespace gui {
class ButtonProxy;
}

namespace inventory_gui {

// "3/20", with the count in red when the store is nearly empty; without any room the count alone.
std::string FillLevelText(int64_t quantity, int64_t maxQuantity);
// From 0 to 1, and beyond. Without any room, a store with anything in it counts as full.
inline float FillLevel(int64_t quantity, int64_t maxQuantity) {
  return maxQuantity > 0 ? float(quantity) / float(maxQuantity) : quantity > 0;
}

void ShowCountTooltip(gui::ButtonProxy& button, std::string_view key);
// From now on a tap on the button explains the number beside it.
void ExplainCount(const Ref<gui::ButtonProxy>& button, std::string_view key);

}  // namespace inventory_gui
