#pragma once

#include "libs/base/Enums.h"

namespace payloads {

// Which triggers reach a goal: those of a finished dungeon run's experience, those of achievements, or the
// rest.
ENUM(GoalType, int32_t, Default = 0, DungeonRunComplete, Achievements)

// A goal is achieved when its progress is at least its target, below it, or above it.
ENUM(GoalStrategy, int32_t, default_ = 0, less, more)

// The track of a battle pass's reward: BattlePassDayRewardClaimTrigger::Type.
ENUM(BattlePassClaimType, int32_t, free = 0, prem)

}  // namespace payloads
