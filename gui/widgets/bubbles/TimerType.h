#pragma once

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace gui {

// What a timer's bubble counts down for. Window: the bubble lies in a window, not over the scene.
ENUM(TimerType, int32_t, MapItem = 0, Region, Window, MapItemOutpost)

}  // namespace gui
