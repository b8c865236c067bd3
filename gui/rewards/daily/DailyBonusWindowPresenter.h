#pragma once

#include "engine/motion/Tween.h"
#include "gui/core/Presenter.h"
#include "gui/rewards/daily/DailyBonusCards.h"
#include "gui/widgets/lists/Carousel.h"
#include "gui/widgets/timers/TimeLeft.h"
#include "libs/base/Routine.h"

namespace gui {
class IUserActivitySchedulerService;
}

namespace rewards_gui {

class DailyBonusWindow;

// Shows the calendar of daily bonuses, first at today's page. A tap on a day up to today claims its reward.
// The close button claims all of these rewards.
class DailyBonusWindowPresenter final : public Presenter {
 public:
  static constexpr float ScrollAnimationDuration = 0.8f;  // seconds
  DailyBonusWindowPresenter(IDailyBonusManager& dailyBonusManager, IUserActivitySchedulerService& scheduler)
      : _dailyBonusManager(dailyBonusManager), _scheduler(scheduler) {}

  void ShowDailyBonusWindow();

 private:
  static constexpr float _scrollOffset = 20;

  int32_t CountClaimed(int32_t after, int32_t last) const;
  void ShowHeader();
  void SetTimerText(double seconds);
  void OnDayTimeOut();
  std::vector<EliteDailyRewardModel> LoadPages() const;
  void OnPageClick(const EliteDailyRewardModel& model);
  void SelectPage(int32_t page);
  void ShowDays();
  void FillDay(NormalDailyRewardCarouselItem& card, const DailyBonusPtr& info);
  void OnNormalDayClick(const DailyBonusPtr& info);
  void OnUpdateBonuses();
  void OnBonusClaimed();
  Routine ScrollWhenSettled();
  void ScrollNormalDaysIfNeed();
  void ScrollEliteDaysIfNeed();

  IDailyBonusManager& _dailyBonusManager;
  IUserActivitySchedulerService& _scheduler;
  Ref<DailyBonusWindow> _window;
  Carousel<EliteDailyRewardModel, EliteDailyRewardCarouselItem> _pages;
  Carousel<DailyBonusPtr, NormalDailyRewardCarouselItem> _days;
  int32_t _currentPage = 0, _currentDayPage = 0;
  bool _isSettled = false;  // whether the lists have their final sizes
  Tween _normalFullScrollTween;
  TimeLeft _dailyTimer;
};

}  // namespace rewards_gui
