#pragma once

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace gui {

// The priority of a popup. Lower values are shown first, and interrupt higher ones.
ENUM(MessagePriority, int32_t, mergeAccountFlow = -4, battle_pass_rewards, battle_pass, offers, high, normal,
     low)

}  // namespace gui
