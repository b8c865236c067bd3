#pragma once

#include "libs/base/Enums.h"

namespace economy {

// How a reward is given. The last is for the order of windows; `ForceShow` opens one for any reward.
FLAG_ENUM(RewardHandleContext, int32_t, None = 0, DontShowOnUnlock = 1, OverLimitByDefault = 2, ForceShow = 4,
          Offer = 8, BattlePassRewardsFromBank = 16)

// Where a reward comes from: RewardTaskContext::Type.
ENUM(RewardTaskType, int32_t, None = 0, Quest, DailyBonus)

// Rewards that belong to no feature: those for a player who has come back.
ENUM(SpecialRewardType, int32_t, Retargeting = 0)

}  // namespace economy
