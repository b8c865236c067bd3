#pragma once

#include "libs/base/Enums.h"

namespace payloads {

// RKAchievement::Status. One that is ready waits to be claimed.
ENUM(AchievementStatus, int32_t, Active = 0, Ready, Finished)

ENUM(RKBattlePassStatus, int32_t, finished = 0, active, pending)

// The two tracks of a battle pass.
ENUM(BattlePassRewardGroup, int32_t, free = 0, premium)

}  // namespace payloads
