#pragma once

#include "libs/base/Enums.h"

namespace payloads {

// What the player does with a piece of furniture in the shop.
ENUM(InteractActionType, int32_t, drop_reward = 0)

}  // namespace payloads
