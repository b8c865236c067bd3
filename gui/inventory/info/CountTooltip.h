#pragma once

#include <string_view>

#include "libs/base/Ref.h"

namespace gui {
class ButtonProxy;
}

namespace inventory_gui {

// From now on a tap on the button says what the number beside it counts.
void ExplainCount(const Ref<gui::ButtonProxy>& button, std::string_view key);

}  // namespace inventory_gui
