#pragma once

#include <memory>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/payloads/views/ShowCommands.h"

namespace gui {
class IUserActivitySchedulerService;
class UserActivitySchedulerHandle;
}  // namespace gui

namespace rewards_gui {

// If today's bonus hasn't been claimed, opens the calendar of daily bonuses as soon as the player isn't busy.
class DailyBonusService final : public BaseRKCommandSubscriber {
 public:
  explicit DailyBonusService(IUserActivitySchedulerService& scheduler) : _scheduler(scheduler) {}
  static void BindHandlers(Handlers& on);

 private:
  void SchelduleDailyBonusWindow(const RKShowDailyBonusWindowCommand& command);
  void ShowWindow();

  IUserActivitySchedulerService& _scheduler;
  std::shared_ptr<UserActivitySchedulerHandle> _schedulerHandle;
};

}  // namespace rewards_gui
