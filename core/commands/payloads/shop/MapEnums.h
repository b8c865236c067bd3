#pragma once

#include "libs/base/Enums.h"

namespace payloads {

// What the player does with furniture. `drop_reward`: takes an arcade machine's reward, or uses a workbench.
ENUM(InteractActionType, int32_t, drop_reward = 0)

}  // namespace payloads
