/*
 * Brings the convenient forms of Register down to the virtual one, which takes the end and the
 * start as Unix seconds, and adds a warning to the look-up.
 */
#include "core/commands/time/ISchedulerService.h"

#include <cmath>

#include "libs/base/Clock.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace commands {

std::shared_ptr<Timer> ISchedulerService::Register(std::string timerIdent, const DateTime& expiredTime,
                                                   const std::optional<DateTime>& startedTime,
                                                   Timer::Action callBack) {
  double start = startedTime ? startedTime->ToUnix() : TheClock().utcNow();
  // Fractions are dropped, so an end of 1000.9 becomes 1000. SchedulerService compares ends with
  // whole seconds and would otherwise reach this one only at 1001.
  return Register(std::move(timerIdent), std::trunc(expiredTime.ToUnix()), std::trunc(start),
                  std::move(callBack));
}

std::shared_ptr<Timer> ISchedulerService::Register(std::string timerIdent, double delta,
                                                   Timer::Action callBack) {
  // Read once, so that start and end are exactly delta apart.
  double start = now();
  return Register(std::move(timerIdent), start + delta, start, std::move(callBack));
}

std::shared_ptr<Timer> ISchedulerService::GetTimer(std::string_view timerIdent) {
  std::shared_ptr<Timer> timer = TryGetTimer(timerIdent);
  if (!timer) CustomLog::LogWarning(Format("Timer {0} not found", timerIdent));
  return timer;
}

}  // namespace commands
