#pragma once

#include "gui/rewards/pass/BattleBassDayViewModel.h"
#include "gui/rewards/pass/BattlePassEnums.h"

namespace rewards_gui {

// How the rewards of one track of a day look, and what a tap on them does.
struct RewardSlotState {
  RewardClickStrategy strategy = RewardClickStrategy::Nothing;
  RewardLockState lock = RewardLockState::none;
  bool isBig = false, isDimmed = false, isClaimed = false;
  bool useGold = false;  // for the lock's colour: the premium pass is missing
  bool operator==(const RewardSlotState&) const = default;
};

// The rules of which rewards can be claimed, which bought, and which only warn. A free reward is claimed on
// its own day or lost; a premium reward waits.
struct BattlePassDayRefresher {
  static RewardSlotState RefreshCommonReward(const BattleBassDayViewModel& day, RewardTrack track);
  static RewardSlotState RefreshFinalReward(const BattleBassDayViewModel& day, RewardTrack track,
                                            bool canClaimMainReward);
};

}  // namespace rewards_gui
