#pragma once

#include "libs/base/Enums.h"

namespace payloads {

// Which triggers a goal receives. DungeonRunComplete: triggers about experience from a dungeon run.
// Achievements: triggers that only achievements need. Default: all other triggers.
ENUM(GoalType, int32_t, Default = 0, DungeonRunComplete, Achievements)

// A goal is achieved when its progress is at least the target (default_), below it (less) or above it (more).
ENUM(GoalStrategy, int32_t, default_ = 0, less, more)

ENUM(BattlePassClaimType, int32_t, free = 0, prem)

}  // namespace payloads
