#pragma once

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace gui {

// The priority of a popup. A popup with a lower value is shown before those with higher values, and
// interrupts them.
ENUM(MessagePriority, int32_t, mergeAccountFlow = -4, battle_pass_rewards, battle_pass, offers, high, normal,
     low)

}  // namespace gui
