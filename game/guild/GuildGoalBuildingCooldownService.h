#pragma once

#include <memory>

#include "core/commands/time/ISchedulerService.h"

namespace guild {

// Measures how long a guild must wait after choosing its goal, a town building, before choosing another.
class GuildGoalBuildingCooldownService final : public Tracked {
 public:
  static constexpr char CoolDownTimerIdent[] = "Guild_goal_building_timer";
  GuildGoalBuildingCooldownService(IServerTimeModel& serverTime, ISchedulerService& scheduler)
      : _serverTime(serverTime), _scheduler(scheduler) {}

  Event<> onCoolDownStarted, onCoolDownEnded;

  bool inCoolDown() const { return _inCoolDown; }
  const std::shared_ptr<Timer>& cooldownTimer() const { return _timer; }  // null before the first cooldown
  double coolDownValue() const { return _inCoolDown ? _timer->duration() : 0; }  // seconds left

  // `cooldown` is the server time at which the wait ends. Does nothing if it is 0.
  void UpdateTimer(double cooldown);
  // Ends the wait at once, for example because the player has changed guilds.
  void Reset();

 private:
  void OnTimerCompleted(const std::string&) { Reset(); }

  IServerTimeModel& _serverTime;
  ISchedulerService& _scheduler;
  std::shared_ptr<Timer> _timer;
  bool _inCoolDown = false;
};

}  // namespace guild
