#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "core/commands/time/Timer.h"

namespace base {
struct DateTime;
}

namespace commands {

// The game's named timers, which run on the server's clock. There is only one timer of each name at a time.
// All timers are removed at each connect.
//
//   _scheduler.Register("run_7", run.endsAt, run.startedAt, {this, &DungeonManager::OnRunEnded});
//   _scheduler.GetTimer("run_7")->onProgressCallback.Add(this, &RunBubble::OnProgress);
class ISchedulerService {
 public:
  virtual ~ISchedulerService() = default;

  // Starts a timer. When it has ended, it is removed, and `callBack` is called with its name. If there is
  // already a timer of this name, an error is logged, and that timer is returned unchanged.
  // Times are the server's Unix time in seconds; a start of 0 means now. Note the order: the end comes first.
  virtual std::shared_ptr<Timer> Register(std::string timerIdent, double expiredTime, double startedTime,
                                          Timer::Action callBack) = 0;
  // Without a `startedTime`, the timer starts now.
  std::shared_ptr<Timer> Register(std::string timerIdent, const DateTime& expiredTime,
                                  const std::optional<DateTime>& startedTime, Timer::Action callBack);
  // Starts a timer that runs for `delta` seconds from now on.
  std::shared_ptr<Timer> Register(std::string timerIdent, double delta, Timer::Action callBack);

  // GetTimer and TryGetTimer return null if there is no such timer. GetTimer also logs this.
  std::shared_ptr<Timer> GetTimer(std::string_view timerIdent);
  virtual std::shared_ptr<Timer> TryGetTimer(std::string_view timerIdent) = 0;
  virtual bool HasTimer(std::string_view timerIdent) = 0;
  // Removes the timer without calling its callback.
  virtual void ForceKillTimer(std::string_view timerIdent) = 0;

 protected:
  virtual double now() = 0;  // the server's Unix time in seconds
};

}  // namespace commands
