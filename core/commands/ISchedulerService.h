#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "core/commands/Timer.h"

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

  // `callBack` gets the name when the time has come; then the timer is gone, and it may register the same
  // name anew. While there is a timer of that name, it comes back as it is and the log says so. Times are the
  // server's Unix seconds; mind the order. A start of 0 is now.
  virtual std::shared_ptr<Timer> Register(std::string timerIdent, double expiredTime, double startedTime,
                                          Timer::Action callBack) = 0;
  // From now on, for `delta` seconds.
  std::shared_ptr<Timer> Register(std::string timerIdent, double delta, Timer::Action callBack);

  // Null when there is none; GetTimer also says so in the log.
  std::shared_ptr<Timer> GetTimer(std::string_view timerIdent);
  virtual std::shared_ptr<Timer> TryGetTimer(std::string_view timerIdent) = 0;
  virtual bool HasTimer(std::string_view timerIdent) = 0;
  // Ends it without a call.
  virtual void ForceKillTimer(std::string_view timerIdent) = 0;
};

}  // namespace commands
