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

// The game's named timers. They run on the server's clock, one name has one timer at a time, and all of them
// end with the connection.
//
//   _scheduler.Register("run_7", run.endsAt, run.startedAt, {this, &DungeonManager::OnRunEnded});
//   _scheduler.GetTimer("run_7")->onProgressCallback.Add(this, &RunBubble::OnProgress);
class ISchedulerService {
 public:
  virtual ~ISchedulerService() = default;

  // At its end the timer is removed, and `callBack` is called with its name, under which it may register the
  // next one. If there already is a timer of that name, that one is returned unchanged, with a line in the
  // log. Times are the server's Unix seconds; a start of 0 is now. Mind the order: the end comes first.
  virtual std::shared_ptr<Timer> Register(std::string timerIdent, double expiredTime, double startedTime,
                                          Timer::Action callBack) = 0;
  // The same with dates.
  std::shared_ptr<Timer> Register(std::string timerIdent, const DateTime& expiredTime,
                                  const std::optional<DateTime>& startedTime, Timer::Action callBack);
  // Starts a timer that runs for `delta` seconds from now on.
  std::shared_ptr<Timer> Register(std::string timerIdent, double delta, Timer::Action callBack);

  // Null when there is none; the first also says so in the log.
  std::shared_ptr<Timer> GetTimer(std::string_view timerIdent);
  virtual std::shared_ptr<Timer> TryGetTimer(std::string_view timerIdent) = 0;
  virtual bool HasTimer(std::string_view timerIdent) = 0;
  // Removes the timer without calling its callback.
  virtual void ForceKillTimer(std::string_view timerIdent) = 0;

 protected:
  virtual double now() = 0;  // the server's time
};

}  // namespace commands
