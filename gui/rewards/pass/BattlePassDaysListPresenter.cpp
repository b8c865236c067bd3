/*
 * Keeps the list of days and the window's buttons in step with the current battle pass, and turns
 * taps on rewards into claims, purchases or warnings. Bind must run first: it stores the window,
 * connects the events and loads the days. Refresh later repeats only the loading. Both the look of
 * a row and the effect of a tap come from StateOf, so they follow the same rules.
 */
#include "gui/rewards/pass/BattlePassDaysListPresenter.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "gui/core/GUITriggers.h"
#include "gui/rewards/pass/BattlePassBuyDayWindow.h"
#include "gui/rewards/pass/BattlePassWindow.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace rewards_gui {

void BattlePassDaysListPresenter::Bind(const Ref<BattlePassWindow>& window) {
  _window = window;
  window->onBuyDay.Add(this, &BattlePassDaysListPresenter::ShowBuyDayWindow);
  window->onBuyPrem.Add(this, &BattlePassDaysListPresenter::BuyPremiumPass);
  _days.Init(window->battlePassDaysListWidget->carouselView, {this, &BattlePassDaysListPresenter::Fill});
  _days.On(&BattlePassDayItem::onClaimRewardClicked,
           {this, [this](const Day& day) { OnRewardClick(day, RewardTrack::Normal); }});
  _days.On(&BattlePassDayItem::onClaimPremRewardClicked,
           {this, [this](const Day& day) { OnRewardClick(day, RewardTrack::Prem); }});
  _days.Show(LoadDays());
  // Must follow Show, because DaysForSale reads the days from the list's items.
  UpdateWindowState();
  int last = int(_days.items().size()) - 1;
  // Days count from 1 and rows from 0, so day 5 scrolls to row 4. The limits cover values outside
  // the list: with 7 days, current_day 0 gives row 0 and current_day 9 gives row 6.
  _days.ScrollTo(std::min(std::max(_battlePassManager.current()->current_day - 1, 0), last));
}

void BattlePassDaysListPresenter::Refresh() {
  // Bind also scrolls to the current day; a refresh makes no such call.
  _days.Show(LoadDays());
  UpdateWindowState();
}

std::vector<BattlePassDaysListPresenter::Day> BattlePassDaysListPresenter::LoadDays() const {
  std::vector<Day> days;
  BattlePassPtr pass = _battlePassManager.current();
  for (const auto& [tag, record] : pass->days) days.emplace_back(pass, tag);
  // Sorts by number because the tags are text, where "10" comes before "2". OnRewardClick relies
  // on this order when it looks for a day's row at dayNumber - 1.
  std::ranges::stable_sort(days, {}, &Day::dayNumber);
  return days;
}

std::vector<BattlePassDaysListPresenter::Day> BattlePassDaysListPresenter::DaysForSale() const {
  // Works on a copy, so the filter doesn't remove rows from the visible list.
  std::vector<Day> days = _days.items();
  std::erase_if(days, [&](const Day& day) { return !_battlePassManager.CanBuyDay(day.dayTag); });
  return days;
}

void BattlePassDaysListPresenter::UpdateWindowState() {
  BattlePassPtr pass = _battlePassManager.current();
  // True until the last day is reached: with 7 days, on day 6 but not on day 7.
  _window->SetQuestsListVisible(pass->current_day < std::ssize(pass->days));
  _window->SetBuyDayButtonVisible(!DaysForSale().empty());
  // The price is requested only if the player lacks the premium pass. GetPremPriceFormatted logs
  // an error when the store has no product, which would be noise for a player who already owns it.
  _window->SetBuyPremButtonInteractive(!pass->is_premium,
                                       pass->is_premium ? "" : Day::GetPremPriceFormatted());
}

RewardSlotState BattlePassDaysListPresenter::StateOf(const Day& day, RewardTrack track) const {
  // The last day shows the pass's final rewards, so its state must come from their claim flags and
  // not from the day's own.
  if (!day.isLastDay) return BattlePassDayRefresher::RefreshCommonReward(day, track);
  return BattlePassDayRefresher::RefreshFinalReward(
      day, track, _battlePassManager.CanClaimMainReward(track == RewardTrack::Prem));
}

void BattlePassDaysListPresenter::Fill(BattlePassDayItem& row, const Day& day) {
  row.Init(day, StateOf(day, RewardTrack::Normal), StateOf(day, RewardTrack::Prem));
  row.SetSelected(day.dayType == Day::DayType::current);
}

// Finds out the reward's state again, because the tapped row may be outdated.
void BattlePassDaysListPresenter::OnRewardClick(const Day& day, RewardTrack track) {
  using enum RewardClickStrategy;
  auto warn = [this](WarningCode code) { _dispatcher.DispatchCommand(ShowWarningTrigger::Of(code)); };
  RewardClickStrategy strategy = StateOf(day, track).strategy;
  CustomLog::Log(Format("OnClaimCommonDayReward:: {0}", strategy));
  switch (strategy) {
    case Nothing:
      return;
    case Claim:
      if (day.isLastDay) _battlePassManager.ClaimMainReward(track == RewardTrack::Prem);
      return _battlePassManager.ClaimDayReward(day.dayTag, track == RewardTrack::Prem);
    case BuyPremPass:
      return BuyPremiumPass();
    case BuyDay:
      return ShowBuyDayWindow();
    case CompleteDayWarning:
      return warn(WarningCode::battle_pass_day_not_completed);
    case Warning_RewardCanNotBeClaimed:
      return warn(WarningCode::battle_pass_reward_not_available);
    case Warning_FutureReward:
      // The list may have no cell for this day. The shake is then left out, but the warning still
      // appears.
      if (Ref<BattlePassDayItem> row = _days.CellOf(day.dayNumber - 1)) row->DayLockedShakeAnimation();
      return warn(WarningCode::battle_pass_future_reward);
    case Warning_AllDaysNotCompleted:
      return warn(WarningCode::battle_pass_all_days_not_completed);
  }
}

// There may be no days for sale, for example while one is being paid for.
void BattlePassDaysListPresenter::ShowBuyDayWindow() {
  // Asks CanBuyDay again, because the button's visibility dates from the last UpdateWindowState,
  // and a tap on a reward gets here without that button.
  if (std::vector<Day> days = DaysForSale(); !days.empty())
    NewPresenter<BattlePassBuyDayWindowPresenter>()->Show(_window, days);
}

}  // namespace rewards_gui
