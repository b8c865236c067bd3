#pragma once

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace rewards_gui {

// The battle pass's free track of rewards, and the premium one.
ENUM(RewardTrack, int32_t, Normal = 0, Prem)

// What a tap on the rewards of a day does.
ENUM(RewardClickStrategy, int32_t, Nothing = 0, CompleteDayWarning, Claim, BuyPremPass, BuyDay,
     Warning_RewardCanNotBeClaimed, Warning_FutureReward, Warning_AllDaysNotCompleted)

ENUM(RewardLockState, int32_t, locked = 0, open, none)

}  // namespace rewards_gui
