#pragma once

#include <string>

#include "core/commands/time/IServerTimeModel.h"
#include "libs/base/Delegate.h"
#include "libs/base/Event.h"

namespace commands {

// A named timer on the server's clock. The scheduler updates it once a second. Other code can follow its
// progress and change its times.
class Timer final {
 public:
  using Action = Delegate<const std::string&>;  // gets the timer's name

  // Times are the server's Unix time in seconds; a start of 0 means now. `callBack` may be none.
  Timer(std::string name, double startedTime, double expiredTime, Action callBack,
        Ref<IServerTimeModel> serverTime, bool checkServer = false);

  const std::string name;
  const Action CallBack;
  const bool CheckServer;  // true: the server has started the timer, and must confirm its end
  double StartedTime, ExpiredTime;
  double startDuration() const { return ExpiredTime - StartedTime; }

  // These three functions return the state at the last update.
  double duration() const { return _duration; }    // the seconds that are left
  float GetProgress() const { return _progress; }  // up to 1; below 0 before the start
  bool completed() const { return _progress >= 1; }
  // Whether the scheduler has removed the timer, which then isn't updated any more.
  bool isDead() const { return _isDead; }

  // Raised every second, and at once when the times are changed.
  Event<float> onProgressCallback;
  Event<float, Timer&> onProgressCallbackWithTimer;

  void UpdateExpireTime(double expireTime);
  void UpdateStartTime(double startTime);  // also moves the end
  void UpdateStartTime(double startTime, double endTime);

  // These functions are for the scheduler.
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

// The time that is left: "01:30:05".
std::string TimeFormat(const Timer& timer);
// Converts "1m2d3h4min5s" to seconds, with a month of 30 days. Parts may be left out. Returns 0 for any other
// text.
double ParseRawTime(std::string_view text);

}  // namespace commands
