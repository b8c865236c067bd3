#pragma once

#include "libs/base/Enums.h"

namespace payloads {

// Whether the player can unlock a building, and whether he has unlocked it.
FLAG_ENUM(BuildingFlag, int32_t, reqCompleted = 1, unlocked = 2)

// The phases of a siege.
ENUM(DefenceStatus, int32_t, safely = 0, prepare, battle, finish)

// Whether an effect of a siege is good or bad.
ENUM(BuffResult, int32_t, win = 0, lose)

}  // namespace payloads
