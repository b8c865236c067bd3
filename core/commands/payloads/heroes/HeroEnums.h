#pragma once

#include "libs/base/Enums.h"

namespace payloads {

// What happens to a piece of a hero's gear.
ENUM(GearActionType, int32_t, add = 0, remove, lock, unlock)

// Whether the player changed one slot, or had the best gear chosen for all.
ENUM(GearChangeSource, int32_t, manual = 0, optimize)

}  // namespace payloads
