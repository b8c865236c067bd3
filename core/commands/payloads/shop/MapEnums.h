#pragma once

#include "libs/base/Enums.h"

namespace payloads {

// What the player does with furniture. `drop_reward`: he takes the reward out of an arcade machine, or uses a
// workbench.
ENUM(InteractActionType, int32_t, drop_reward = 0)

}  // namespace payloads
