#pragma once

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace gui {

// What the timer of an UpgradeTimerBubble is for. With `Window`, the timer is shown in a window instead of
// over the scene.
ENUM(TimerType, int32_t, MapItem = 0, Region, Window, MapItemOutpost)

}  // namespace gui
