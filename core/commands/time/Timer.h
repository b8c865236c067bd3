#pragma once

#include <string>

#include "core/commands/time/IServerTimeModel.h"
#include "libs/base/Delegate.h"
#include "libs/base/Event.h"

namespace commands {

// A span of time on the server's clock, with a name. The scheduler tells it the time once a second; whoever
// holds it may follow its progress, or move it.
class Timer final {
 public:
  using Action = Delegate<const std::string&>;  // gets the timer's name

  // Times are the server's Unix seconds; a start of 0 is now. `callBack` may be none.
  Timer(std::string name, double startedTime, double expiredTime, Action callBack,
        Ref<IServerTimeModel> serverTime, bool checkServer = false);

  const std::string name;
  const Action CallBack;
  const bool CheckServer;  // the server planned it: when it runs out the server is asked to confirm
  double StartedTime, ExpiredTime;
  double startDuration() const { return ExpiredTime - StartedTime; }

  // All as of the last time that the scheduler told it.
  double duration() const { return _duration; }    // what is left
  float GetProgress() const { return _progress; }  // up to 1; below 0 before the start
  bool completed() const { return _progress >= 1; }
  // The scheduler has removed it: it gets no more time.
  bool isDead() const { return _isDead; }

  // Raised every second, and at once when the timer is moved.
  Event<float> onProgressCallback;
  Event<float, Timer&> onProgressCallbackWithTimer;

  void UpdateExpireTime(double expireTime);
  void UpdateStartTime(double startTime);  // keeps its length
  void UpdateStartTime(double startTime, double endTime);

  // For whoever drives it: the scheduler, or a window that has a timer of its own.
  void SetProgress(double currentTime);
  void CompleteProgress();
  void Clear();
  void Log() const;

 private:
  void Measure(double currentTime);
  void Tell();

  double _duration = 0;
  float _progress = 0;
  bool _isDead = false;
  Ref<IServerTimeModel> _serverTime;
};

// "01:30:05"
std::string TimeFormat(const Timer& timer);
// "1m2d3h4min5s" in seconds, with a month of 30 days; any part may be missing. Anything else is 0.
double ParseRawTime(std::string_view text);

}  // namespace commands
