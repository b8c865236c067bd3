/*
 * Draws the rows in the list of days: a status badge with progress, and one slot for each reward.
 * A row's Init refreshes the status first, then ShowTrack fills the slots of a track and returns
 * the click strategy, which the row stores. The click listeners are added once on creation and
 * read the stored strategy at the time of the tap. The rows don't carry out a claim themselves;
 * they raise events.
 */
#include "gui/rewards/pass/BattlePassDayItem.h"

#include <algorithm>

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/SetShown.h"
#include "gui/core/assets/GOUtils.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/CustomProgressBar.h"
#include "gui/widgets/animation/AnimationHelper.h"
#include "libs/logging/CustomLog.h"

namespace rewards_gui {

using DayType = BattleBassDayViewModel::DayType;

BattlePassDayStatusWidget::State BattlePassDayStatusWidget::DetermineState(
    const BattleBassDayViewModel& day) {
  // Completion counts for more than the day's place in time: a completed day that isn't the
  // current one is Completed, whether it is passed or future.
  bool isComplete = day.template_().is_complete;
  if (day.dayType == DayType::current) return isComplete ? State::CurrentCompleted : State::Current;
  if (isComplete) return State::Completed;
  return day.dayType == DayType::future ? State::Future : State::Passed;
}

void BattlePassDayStatusWidget::RefreshState(const BattleBassDayViewModel& day) {
  State state = DetermineState(day);
  const BattlePassDay& record = day.template_();
  _dayText->SetText(Localized(DayNumber, day.dayNumber));
  _customProgress->object().parent()->SetActive(!day.isLastDay);
  // Keeps the shown progress between 0 and the goal: 12 of 10 shows as 10, and -1 shows as 0.
  _customProgress->SetProgress(std::max(std::min(record.current, record.goal), 0), record.goal);
  _customProgress->SetProgressShowed(state != State::Future);
  _lastDayText->SetActive(day.isLastDay && state != State::CurrentCompleted);
  // A state without an entry in _settings leaves the badge as it was.
  if (auto look = std::ranges::find(_settings, state, &Settings::state); look != _settings.end())
    SetBadge(look->badge);
}

void BattlePassDayStatusWidget::SetBadge(const Badge& badge) {
  _dayText->SetFontSize(float(badge.textSize));
  _dayText->SetAlpha(badge.textAlpha);
  _back->SetColor(badge.backColor);
  if (badge.badgeIcon)
    GOUtils::SetIcon(_badgeIcon, badge.badgeIcon);
  else
    GOUtils::LoadAddressableIcon(_badgeIcon, badge.badgeIconRef);
  _badgeBack->SetAlpha(badge.badgeAlpha);
  // Only the alpha changes; the bar keeps its own colour.
  _customProgress->SetProgressColor(_customProgress->progressColor().WithAlpha(badge.progressAlpha));
}

void BattlePassDayStatusWidget::ShakeAnimation() { AnimationHelper::ShakeToLock(&_badgeIcon->object()); }

// ---- the rows in the list of days

void BattlePassDayItemBase::Init(const BattleBassDayViewModel& day) {
  _dayStatusWidget->RefreshState(day);
  SetContentButtonInteractive(false);
}

void BattlePassDayItemBase::SetContentButtonInteractive(bool isInteractive) {
  _contentButton->SetInteractive(isInteractive);
}

BattlePassDayItemBase::Slots BattlePassDayItemBase::CreateRewardsSlots(const std::vector<Reward>& rewards,
                                                                       Slots& slots) {
  MakeAsMany(slots, rewards.size());
  if (slots.size() < rewards.size()) CustomLog::LogError("not supported");
  // It is all or nothing. Two rewards with three slots show two slots, but three rewards with two
  // slots show none, so a row never presents part of its rewards as the whole.
  size_t used = slots.size() < rewards.size() ? 0 : rewards.size();
  for (size_t index = 0; index < slots.size(); ++index) slots[index]->object().SetActive(index < used);
  return {slots.begin(), slots.begin() + used};
}

RewardClickStrategy BattlePassDayItemBase::ShowTrack(const BattleBassDayViewModel& day, RewardTrack track,
                                                     const RewardSlotState& state, Slots& slots) {
  const std::vector<Reward>& rewards = day.shownRewards(track == RewardTrack::Prem);
  Slots used = CreateRewardsSlots(rewards, slots);
  // Without a visible slot a tap has nothing to act on, whatever strategy `state` asks for.
  if (used.empty()) return RewardClickStrategy::Nothing;
  // `used` has exactly one slot for each reward here, so one index serves both lists.
  for (size_t index = 0; index < used.size(); ++index) {
    used[index]->Init(rewards[index], track);
    used[index]->InitNotification(day, track);
    used[index]->SetState(state);
  }
  // Init has switched the content button off. Either track can switch it on here, and neither
  // switches it off again, so the order of the tracks doesn't matter.
  if (state.strategy == RewardClickStrategy::Warning_FutureReward) SetContentButtonInteractive(true);
  return state.strategy;
}

void BattlePassDayItem::OnCreated() {
  // `strategy` and `event` refer to members of this row, and the listener keeps the references. A
  // later Init can therefore change the strategy without adding the listeners again.
  auto wire = [this](ButtonProxy& button, const RewardClickStrategy& strategy, const Event<>& event) {
    button.AddClickListener(this, [&strategy, &event] {
      if (strategy != RewardClickStrategy::Nothing) event.Raise();
    });
  };
  wire(*_normalReward, _normalRewardsClickStrategy, onClaimRewardClicked);
  // A tap on the row's content counts as a tap on the free rewards.
  wire(*_contentButton, _normalRewardsClickStrategy, onClaimRewardClicked);
  wire(*_premReward, _premRewardsClickStrategy, onClaimPremRewardClicked);
}

void BattlePassDayItem::Init(const BattleBassDayViewModel& day, const RewardSlotState& normal,
                             const RewardSlotState& prem) {
  // Must come before ShowTrack, because it disables the content button that ShowTrack may enable.
  BattlePassDayItemBase::Init(day);
  _normalRewardsClickStrategy = ShowTrack(day, RewardTrack::Normal, normal, _normalRewardsSlots);
  _premRewardsClickStrategy = ShowTrack(day, RewardTrack::Prem, prem, _premRewardsSlots);
}

void BattlePassDayItem::OnDispose() {
  // The braces copy the lists, but these hold references, so the row's own widgets are disposed.
  for (const Slots& slots : {_normalRewardsSlots, _premRewardsSlots})
    for (const auto& slot : slots) slot->Dispose();
  BattlePassDayItemBase::OnDispose();
}

void BattlePassDayItemFinal::OnCreated() {
  // Unlike BattlePassDayItem, this row raises its event even for the strategy Nothing, and leaves
  // the decision to the listener.
  for (const Ref<ButtonProxy>& button : {_finalReward, _contentButton})
    button->AddClickListener(this, [this] { onClaimFinalRewardClicked.Raise(_clickStrategy); });
}

void BattlePassDayItemFinal::Init(const BattleBassDayViewModel& day, RewardTrack track,
                                  const RewardSlotState& state) {
  BattlePassDayItemBase::Init(day);
  _clickStrategy = ShowTrack(day, track, state, _finalRewardsSlots);
}

void BattlePassDayItemFinal::SetSelected(bool isSelected) {
  BattlePassDayItemBase::SetSelected(isSelected);
  _rewardRootBack->SetColor(isSelected ? _selectedColor : _normalColor);
  // The covers take the colour that was just set on the background, so they match it in both
  // states.
  for (const auto& slot : _finalRewardsSlots) slot->SetCoverColor(_rewardRootBack->color());
}

void BattlePassDayItemFinal::OnDispose() {
  onClaimFinalRewardClicked.Clear();
  for (const auto& slot : _finalRewardsSlots) slot->Dispose();
  BattlePassDayItemBase::OnDispose();
}

}  // namespace rewards_gui
