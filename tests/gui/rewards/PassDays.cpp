/*
 * Checks what a click on a battle pass reward does and how its slot looks. Each row of the first
 * test builds a four-day pass, wraps one day in a view model and compares the state that
 * BattlePassDayRefresher works out for it. The second test asks only for the click strategy of the
 * final reward.
 */
#include <doctest/doctest.h>

#include "gui/rewards/pass/BattlePassDayRefresher.h"

namespace rewards_gui {

namespace {

using enum RewardClickStrategy;
using enum RewardTrack;
using Lock = RewardLockState;

// Returns a battle pass of four days. `today` is the number of the current day.
std::shared_ptr<RKBattlePass> PassOf(bool isPremium, BattlePassDay each, int32_t today = 2) {
  // All four days are copies of the same record, so a test changes a single day afterwards through
  // the pass.
  return std::make_shared<RKBattlePass>(
      RKBattlePass{.current_day = today,
                   .is_premium = isPremium,
                   .days = {{"1", each}, {"2", each}, {"3", each}, {"4", each}}});
}

TEST_CASE("a reward of the battle pass can be claimed, bought or only viewed") {
  // These names hold for the default current day, which is 2.
  constexpr const char *Passed = "1", *Today = "2", *Future = "3";
  const struct {
    const char* day;
    bool isComplete, isPremium;
    RewardTrack track;
    // Members that a row leaves out keep their defaults, and the comparison covers them too.
    RewardSlotState state;  // its members: strategy, lock, big, dimmed, claimed, gold
  } cases[] = {
      {Future, false, false, Normal, {Warning_FutureReward, Lock::locked, false, true, false, true}},
      {Future, true, true, Prem, {Warning_FutureReward, Lock::locked}},
      {Today, true, false, Normal, {Claim, Lock::none, true}},
      {Today, false, true, Normal, {CompleteDayWarning, Lock::locked, true}},
      {Today, true, true, Prem, {Claim, Lock::none, true}},
      {Today, true, false, Prem, {BuyPremPass, Lock::locked, true, false, false, true}},
      {Today, false, false, Prem, {CompleteDayWarning, Lock::locked, true, false, false, true}},
      {Passed, true, true, Normal, {Warning_RewardCanNotBeClaimed, Lock::locked, false, true}},
      {Passed, false, true, Normal, {BuyDay, Lock::open}},
      {Passed, true, true, Prem, {Claim, Lock::none, true}},
      {Passed, true, false, Prem, {BuyPremPass, Lock::open, true, false, false, true}},
      {Passed, false, false, Prem, {BuyDay, Lock::open, true, false, false, true}},
  };
  for (const auto& row : cases) {
    // The index of the row is printed when a check fails.
    CAPTURE(&row - cases);
    auto pass = PassOf(row.isPremium, {.is_complete = row.isComplete});
    BattleBassDayViewModel day(pass, row.day);
    // This refers to the record inside the shared pass, so the changes below reach the view model,
    // which was made earlier.
    BattlePassDay& record = pass->days.At(row.day);
    // The day's other reward, free or premium, is claimed already.
    (row.track == Prem ? record.is_free_claim : record.is_premium_claim) = true;
    CHECK(BattlePassDayRefresher::RefreshCommonReward(day, row.track) == row.state);
    record.is_free_claim = record.is_premium_claim = true;
    // Once the reward is claimed, the day, the track and the premium state no longer matter: every
    // row ends in the same dimmed state.
    CHECK(BattlePassDayRefresher::RefreshCommonReward(day, row.track) ==
          RewardSlotState{.isDimmed = true, .isClaimed = true});
  }
}

TEST_CASE("the final reward can be claimed on the last day, after all others") {
  auto strategy = [](int32_t today, bool canClaim, bool isClaimed) {
    auto pass = PassOf(false, {}, today);
    pass->final_rewards.is_free_claim = isClaimed;
    return BattlePassDayRefresher::RefreshFinalReward({pass, "4"}, Normal, canClaim).strategy;
  };
  // The pass has four days, so on day 3 the reward still lies in the future, even though canClaim
  // is true.
  CHECK(strategy(3, true, false) == Warning_FutureReward);
  CHECK(strategy(4, false, false) == Warning_AllDaysNotCompleted);
  CHECK(strategy(4, true, false) == Claim);
  // A claimed reward does nothing on a click, whatever canClaim says.
  CHECK(strategy(4, true, true) == Nothing);
}

}  // namespace

}  // namespace rewards_gui
