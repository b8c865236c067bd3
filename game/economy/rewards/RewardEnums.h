#pragma once

#include "libs/base/Enums.h"

namespace economy {

// Options for giving a reward. `ForceShow` opens a window for any reward. `BattlePassRewardsFromBank` affects
// only the order of windows.
FLAG_ENUM(RewardHandleContext, int32_t, None = 0, DontShowOnUnlock = 1, OverLimitByDefault = 2, ForceShow = 4,
          Offer = 8, BattlePassRewardsFromBank = 16)

// The feature that gives a reward.
ENUM(RewardTaskType, int32_t, None = 0, Quest, DailyBonus)

// Rewards that don't belong to any feature. `Retargeting`: for a player who has come back to the game.
ENUM(SpecialRewardType, int32_t, Retargeting = 0)

}  // namespace economy
