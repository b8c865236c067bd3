#pragma once

#include "libs/base/Enums.h"

namespace payloads {

// What is done with a piece of a hero's gear.
ENUM(GearActionType, int32_t, add = 0, remove, lock, unlock)

// Whether the player changed one slot, or let the game choose the best gear for all slots.
ENUM(GearChangeSource, int32_t, manual = 0, optimize)

}  // namespace payloads
