#pragma once

#include "gui/rewards/pass/BattleBassDayViewModel.h"
#include "gui/rewards/pass/BattlePassEnums.h"

namespace rewards_gui {

// How a day's rewards of one track (free or premium) look, and what a tap on them does.
struct RewardSlotState {
  RewardClickStrategy strategy = RewardClickStrategy::Nothing;
  RewardLockState lock = RewardLockState::none;
  bool isBig = false, isDimmed = false, isClaimed = false;
  bool useGold = false;  // premium rewards have a golden lock if the player doesn't have the premium pass
  bool operator==(const RewardSlotState&) const = default;
};

// Decides which rewards can be claimed, which can be bought, and which only show a warning. A free reward can
// be claimed only on its own day; premium rewards can be claimed later, too.
struct BattlePassDayRefresher {
  static RewardSlotState RefreshCommonReward(const BattleBassDayViewModel& day, RewardTrack track);
  static RewardSlotState RefreshFinalReward(const BattleBassDayViewModel& day, RewardTrack track,
                                            bool canClaimMainReward);
};

}  // namespace rewards_gui
