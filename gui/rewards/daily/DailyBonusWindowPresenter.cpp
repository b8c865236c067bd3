/*
 * Connects the bonus manager with the calendar window. Selecting a page redraws the row of pages,
 * then shows its days at once or, if a download is needed, leaves them until an update from the
 * manager selects the page again. Claims also come back as events, which refresh the cards and the
 * header. Scrolling depends on the sizes of the lists, so it starts two frames after the window is
 * shown; until then the requests to scroll the days do nothing.
 */
#include "gui/rewards/daily/DailyBonusWindowPresenter.h"

#include <algorithm>

#include "core/commands/time/TimeUtils.h"
#include "core/commands/time/Timer.h"
#include "engine/motion/Routines.h"
#include "engine/motion/Tweens.h"
#include "gui/core/IUserActivitySchedulerService.h"
#include "gui/rewards/daily/DailyBonusWindow.h"
#include "gui/widgets/lists/ScrollViewShadowController.h"
#include "gui/widgets/tooltips/TooltipLibrary.h"

namespace rewards_gui {

using ScrollAlign = AnyCarousel::ScrollAlign;

void DailyBonusWindowPresenter::ShowDailyBonusWindow() {
  _window = LoadWindow<DailyBonusWindow>();
  _currentDayPage = _dailyBonusManager.FindCurrentPage(_dailyBonusManager.currentDay());
  _pages.Init(_window->eliteCarouselView);
  _pages.On(&DailyRewardCarouselItem::onClick, {this, &DailyBonusWindowPresenter::OnPageClick});
  _days.Init(_window->normalCarouselView, {this, &DailyBonusWindowPresenter::FillDay});
  _days.On(&DailyRewardCarouselItem::onClick, {this, &DailyBonusWindowPresenter::OnNormalDayClick});
  // Both carousels must be initialised by now, because this fills them. The lists don't scroll
  // yet, as _isSettled is still false.
  SelectPage(_currentDayPage);

  ShowHeader();
  _dailyBonusManager.onUpdateBonusStorage.Add(this, [this](const auto&) { OnUpdateBonuses(); });
  _dailyBonusManager.onBonusClaimed.Add(this, [this](int32_t, bool) { OnBonusClaimed(); });
  _dailyBonusManager.onDayTimeOut.Add(this, &DailyBonusWindowPresenter::OnDayTimeOut);
  _window->onCloseButton.Add(this, [this] { _dailyBonusManager.AutoclaimAvailableBonuses(); });
  // Once today's bonus is claimed, this window needn't open by itself any more.
  _window->onClosed.Add(this, [this] {
    if (_dailyBonusManager.currentDayClaimed())
      _scheduler.Cancel(UserActivitySchedulerSenderType::DailyBonus);
  });
  _window->onShown.Add(this, [this] {
    // The lists can't scroll while another window hides this one. They scroll when this window appears again.
    if (!_isSettled && _window->object().isActiveInHierarchy()) StartRoutine(_window, ScrollWhenSettled());
  });
  _window->Show();
}

// ---- the header: claimed days, and a timer

// Counts the claimed days from `after` + 1 to `last`. Past days without data count as claimed.
int32_t DailyBonusWindowPresenter::CountClaimed(int32_t after, int32_t last) const {
  const int32_t today = _dailyBonusManager.currentDay();
  int32_t count = 0;
  // Days after today are cut off: with after = 7, last = 14 and today = 10, this checks days 8 to
  // 10. A day for which the manager has no info adds nothing, and today counts only if it is
  // really claimed.
  for (int32_t day = after + 1; day <= std::min(last, today); ++day)
    if (DailyBonusPtr info = _dailyBonusManager.GetBonusInfo(day))
      count += info->isClaimed() || (!info->dailyBonus && day < today);
  return count;
}

void DailyBonusWindowPresenter::ShowHeader() {
  _window->InitHeader(CountClaimed(0, _dailyBonusManager.totalDays()),
                      _dailyBonusManager.finalBonusClaimed());
  // Zero is shown first, so the header has a time even when there is no running timer to follow.
  SetTimerText(0);
  if (std::shared_ptr<Timer> timer = _dailyBonusManager.dailyTimer(); timer && !timer->completed())
    _dailyTimer.Follow(timer, {this, &DailyBonusWindowPresenter::SetTimerText});
}

void DailyBonusWindowPresenter::SetTimerText(double seconds) {
  if (_window) _window->SetTimerText(TimeUtils::ToTimeString(seconds, false));
}

void DailyBonusWindowPresenter::OnDayTimeOut() {
  // The timer is stopped first, so that a later tick can't overwrite the zero.
  _dailyTimer.Stop();
  SetTimerText(0);
}

// ---- pages and days

std::vector<EliteDailyRewardModel> DailyBonusWindowPresenter::LoadPages() const {
  std::vector<EliteDailyRewardModel> pages;
  // Each special day ends a page, so the list must be in ascending order of days. Special days 7
  // and 15 give page 0 with days 1 to 7 (length 7) and page 1 with days 8 to 15 (length 8).
  for (int32_t before = 0; const DailyBonusPtr& elite : _dailyBonusManager.eliteDaysBonuses()) {
    int32_t page = int32_t(pages.size()), length = elite->day - before;
    pages.push_back({page, elite, page == _currentPage, length, CountClaimed(before, elite->day)});
    before = elite->day;
  }
  return pages;
}

void DailyBonusWindowPresenter::OnPageClick(const EliteDailyRewardModel& model) {
  if (model.page != _currentPage) SelectPage(model.page);
}

void DailyBonusWindowPresenter::SelectPage(int32_t page) {
  // Set before LoadPages(), which compares with it to mark the selected page.
  _currentPage = page;
  _pages.Show(LoadPages());
  if (!_dailyBonusManager.DownloadPageIfNeed(page)) ShowDays();
}

void DailyBonusWindowPresenter::ShowDays() {
  IDailyBonusManager::Days elite = _dailyBonusManager.eliteDaysBonuses();
  // The index is checked again because the manager's list may have become shorter. The page is
  // then requested by the number of its special day, not by its index.
  if (!_window || _currentPage >= std::ssize(elite)) return;
  _days.Show(_dailyBonusManager.GetDailyBonusesPage(elite[_currentPage]->day));
  ScrollNormalDaysIfNeed();
}

void DailyBonusWindowPresenter::FillDay(NormalDailyRewardCarouselItem& card, const DailyBonusPtr& info) {
  card.Init(*info, _dailyBonusManager.currentDay(), !_dailyBonusManager.currentDayClaimed());
}

void DailyBonusWindowPresenter::OnNormalDayClick(const DailyBonusPtr& info) {
  if (info->day <= _dailyBonusManager.currentDay()) return _dailyBonusManager.ClaimDailyBonus(info->day);
  // Days ahead can't be claimed, so a tap shows a tooltip for the first reward, the same one that
  // the card displays. Without a card, data or rewards nothing happens.
  auto card = _days.CellOf(_days.Find([&](const DailyBonusPtr& day) { return day == info; }));
  if (card && info->dailyBonus && !info->dailyBonus->rewards.empty())
    TooltipLibrary::ShowRewardTooltip(&card->reward()->object(), info->dailyBonus->rewards.front());
}

// If a new calendar has fewer pages, the selected page may no longer exist. Then today's page is selected.
void DailyBonusWindowPresenter::OnUpdateBonuses() {
  if (!_window) return;
  bool isPageThere = _currentPage < std::ssize(_dailyBonusManager.eliteDaysBonuses());
  SelectPage(isPageThere ? _currentPage
                         : _dailyBonusManager.FindCurrentPage(_dailyBonusManager.currentDay()));
  ShowHeader();
}

void DailyBonusWindowPresenter::OnBonusClaimed() {
  if (!_window) return;
  // The days are the same, so their cards are just refilled. ShowDays() would also scroll the list
  // back to the top. The pages need new models, because the number of claimed days is stored in
  // them.
  _days.Refill();
  _pages.Show(LoadPages());
  ShowHeader();
}

// ---- scrolling to the current day

Routine DailyBonusWindowPresenter::ScrollWhenSettled() {
  co_yield NextFrame;
  co_yield NextFrame;
  // Must be set before the calls below, since ScrollNormalDaysIfNeed() returns early without it.
  _isSettled = true;
  ScrollEliteDaysIfNeed();
  ScrollNormalDaysIfNeed();
}

void DailyBonusWindowPresenter::ScrollNormalDaysIfNeed() {
  if (!_isSettled || _days.items().empty()) return;
  ScrollRectCarouselView& view = *_window->normalCarouselView;
  CarouselPresenter& grid = _days.presenter();
  // A running animation from the previous page would go on moving the new list. The list then
  // starts from the top, where the new animation begins too.
  _normalFullScrollTween.Kill();
  grid.InstantScrollToLine(0);

  auto fitsDownTo = [&](int line) { return grid.GetElementSize(0) * float(line + 1) <= view.windowSize(); };
  // Lines count from zero: 10 days in 4 columns give (10 - 1) / 4 = 2, the third line.
  int lastLine = (int(_days.items().size()) - 1) / view.columns;
  Ref<ScrollViewShadowController> shadows = _window->shadowController;
  view.SetScrollingEnabled(!fitsDownTo(lastLine));
  shadows->object().SetActive(!fitsDownTo(lastLine));
  int today =
      _days.Find([&](const DailyBonusPtr& info) { return info->day == _dailyBonusManager.currentDay(); });
  // If today's line fits, the list stays at the top. On a page without today the last line
  // decides, so a page that is too long scrolls as well. The animation goes to the end of the
  // list, not to today's line.
  if (fitsDownTo(today >= 0 ? today / view.columns : lastLine)) return;

  // The bottom shadow is off while the list moves and returns when the animation completes.
  shadows->EnableBottomShadow(false);
  float end = grid.GetElementPosition(lastLine, ScrollAlign::Bottom) + _scrollOffset;
  _normalFullScrollTween =
      TweenValue(this, 0.0f, end, ScrollAnimationDuration,
                 [this](float position) { _days.presenter().SetScrollPosition(position); })
          .SetEase(Ease::outQuint)
          .EndWith(shadows.get())
          .OnComplete([shadows] { shadows->EnableBottomShadow(true); });
}

void DailyBonusWindowPresenter::ScrollEliteDaysIfNeed() {
  if (_pages.items().empty()) return;
  ScrollRectCarouselView& view = *_window->eliteCarouselView;
  CarouselPresenter& strip = _pages.presenter();
  // A page is in sight if its far edge fits in the window: one that starts at 600 and is 300 wide
  // ends at 900, too far for a window of 800.
  auto isInSight = [&](int page) {
    return strip.GetElementPosition(page) + strip.GetElementSize(page) <= view.windowSize();
  };
  view.SetScrollingEnabled(!isInSight(int(_pages.items().size()) - 1));
  // This brings today's page into view, even if the player has already selected another one.
  if (!isInSight(_currentDayPage)) _pages.ScrollTo(_currentDayPage);
}

}  // namespace rewards_gui
