#pragma once

#include "libs/base/Enums.h"

namespace payloads {

// The status of an achievement. Ready: the player can claim the reward.
ENUM(AchievementStatus, int32_t, Active = 0, Ready, Finished)

ENUM(RKBattlePassStatus, int32_t, finished = 0, active, pending)

ENUM(BattlePassRewardGroup, int32_t, free = 0, premium)

}  // namespace payloads
