#pragma once

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace gui {

// What an UpgradeTimerBubble's timer is for. With `Window`, it is part of a window instead of the scene.
ENUM(TimerType, int32_t, MapItem = 0, Region, Window, MapItemOutpost)

}  // namespace gui
