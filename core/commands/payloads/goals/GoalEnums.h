#pragma once

#include "libs/base/Enums.h"

namespace payloads {

// Which triggers a goal receives. DungeonRunComplete: for experience from a dungeon run. Achievements: for
// achievements only. Default: all others.
ENUM(GoalType, int32_t, Default = 0, DungeonRunComplete, Achievements)

// A goal is achieved when its progress is at least the target (default_), below it (less) or above it (more).
ENUM(GoalStrategy, int32_t, default_ = 0, less, more)

ENUM(BattlePassClaimType, int32_t, free = 0, prem)

}  // namespace payloads
