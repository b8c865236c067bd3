/*
 * Works out how a reward slot looks and what a tap on it does, from the day, the track and the
 * pass. A claimed reward is settled first; after that the kind of day decides, then completion,
 * then the premium pass. Nothing is stored here, so the same question can be asked again whenever
 * the pass has changed.
 */
#include "gui/rewards/pass/BattlePassDayRefresher.h"

namespace rewards_gui {

namespace {

using enum RewardClickStrategy;
using Lock = RewardLockState;
using DayType = BattleBassDayViewModel::DayType;

constexpr RewardSlotState ClaimedState{.isDimmed = true, .isClaimed = true};

// The braces fill RewardSlotState in the order of its fields: strategy, lock, isBig, isDimmed.
// Reordering the three flags there would still compile, but change the results here.
RewardSlotState RefreshFutureDay(bool isPrem) { return {Warning_FutureReward, Lock::locked, false, !isPrem}; }

RewardSlotState RefreshCurrentDay(bool isComplete, bool isPrem, bool hasPremPass) {
  if (!isComplete) return {CompleteDayWarning, Lock::locked, true};
  if (isPrem && !hasPremPass) return {BuyPremPass, Lock::locked, true};
  return {Claim, Lock::none, true};
}

RewardSlotState RefreshPassedDay(bool isComplete, bool isPrem, bool hasPremPass) {
  // Comes before the checks of the track and the premium pass, so an unfinished passed day leads
  // to buying the day on both tracks.
  if (!isComplete) return {BuyDay, Lock::open, isPrem};
  if (!isPrem) return {Warning_RewardCanNotBeClaimed, Lock::locked, false, true};
  if (!hasPremPass) return {BuyPremPass, Lock::open, true};
  return {Claim, Lock::none, true};
}

// Takes `auto` because a day and the final rewards are different types that share these two flags.
bool IsClaimed(const auto& record, RewardTrack track) {
  return track == RewardTrack::Prem ? record.is_premium_claim : record.is_free_claim;
}

RewardSlotState WithGold(RewardSlotState state, const BattleBassDayViewModel& day) {
  state.useGold = state.lock != Lock::none && !day.pass().is_premium;
  return state;
}

}  // namespace

RewardSlotState BattlePassDayRefresher::RefreshCommonReward(const BattleBassDayViewModel& day,
                                                            RewardTrack track) {
  if (IsClaimed(day.template_(), track)) return ClaimedState;
  bool isPrem = track == RewardTrack::Prem;
  if (day.dayType == DayType::future) return WithGold(RefreshFutureDay(isPrem), day);
  // Both functions take the same arguments, so one call serves either. Future days have already
  // returned above.
  auto refresh = day.dayType == DayType::current ? RefreshCurrentDay : RefreshPassedDay;
  return WithGold(refresh(day.template_().is_complete, isPrem, day.pass().is_premium), day);
}

RewardSlotState BattlePassDayRefresher::RefreshFinalReward(const BattleBassDayViewModel& day,
                                                           RewardTrack track, bool canClaimMainReward) {
  if (IsClaimed(day.finalRewards(), track)) return ClaimedState;
  if (day.dayType != DayType::current)
    return WithGold({Warning_FutureReward, Lock::locked, false, true}, day);
  if (!canClaimMainReward) return WithGold({Warning_AllDaysNotCompleted, Lock::locked}, day);
  // The lock stays at its default, none, so WithGold would change nothing.
  return {Claim};
}

}  // namespace rewards_gui
