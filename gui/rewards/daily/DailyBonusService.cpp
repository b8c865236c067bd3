/*
 * Turns the command to show the daily bonus window into a request to the activity scheduler, and
 * opens the window when the scheduler reports that it is ready. The stored handle marks a waiting
 * request: commands that arrive meanwhile are dropped, and it is cleared on ready or cancel.
 */
#include "gui/rewards/daily/DailyBonusService.h"

#include "core/commands/Handlers.h"
#include "gui/core/IUserActivitySchedulerService.h"
#include "gui/rewards/daily/DailyBonusWindowPresenter.h"

namespace rewards_gui {

void DailyBonusService::BindHandlers(Handlers& on) {
  on(&DailyBonusService::SchelduleDailyBonusWindow, CreateInstance);
}

void DailyBonusService::SchelduleDailyBonusWindow(const RKShowDailyBonusWindowCommand&) {
  if (_schedulerHandle) return;
  // The local copy keeps the handle alive while the callbacks are attached, even if one of them
  // resets the member at once.
  auto handle = _schedulerHandle =
      _scheduler.TryScheduleForSafeTime(UserActivitySchedulerSenderType::DailyBonus);
  handle->OnReady({this, &DailyBonusService::ShowWindow}).OnCancel({this, [this] {
                                                                      _schedulerHandle.reset();
                                                                    }});
}

void DailyBonusService::ShowWindow() {
  _schedulerHandle.reset();
  NewPresenter<DailyBonusWindowPresenter>()->ShowDailyBonusWindow();
}

}  // namespace rewards_gui
