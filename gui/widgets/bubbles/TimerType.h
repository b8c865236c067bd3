#pragma once

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace gui {

// What the bubble's timer is for. Window: the bubble is part of a window instead of the scene.
ENUM(TimerType, int32_t, MapItem = 0, Region, Window, MapItemOutpost)

}  // namespace gui
