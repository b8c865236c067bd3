#pragma once

#include <string>

#include "core/commands/IServerTimeModel.h"
#include "libs/base/Delegate.h"
#include "libs/base/Event.h"

namespace commands {

// A span of time on the server's clock, from start to end, with a name. The scheduler tells it the time once
// a second; whoever holds it may follow its progress, or move it.
class Timer final {
 public:
  using Action = Delegate<const std::string&>;  // gets the timer's name

  // Times are the server's Unix seconds; a start of 0 is now. `callBack` may be none.
  Timer(std::string name, double startedTime, double expiredTime, Action callBack,
        Ref<IServerTimeModel> serverTime, bool checkServer = false);

  const std::string& name() const { return _name; }
  double StartedTime() const { return _startedTime; }
  double ExpiredTime() const { return _expiredTime; }
  double startDuration() const { return _expiredTime - _startedTime; }

  // As of the last second that it was told.
  double duration() const { return _duration; }  // what is left
  float progress() const { return _progress; }   // from the start to 1; below 0 before it
  bool completed() const { return _progress >= 1; }
  // Nobody tells it the time any more.
  bool isDead() const { return _isDead; }

  Event<float> onProgressCallback;
  Event<float, Timer&> onProgressCallbackWithTimer;

  // Another end; another start with the same length; both.
  void UpdateExpireTime(double expireTime);
  void UpdateStartTime(double startTime);
  void UpdateStartTime(double startTime, double endTime);

  // For whoever drives it: the scheduler, or a window with a timer of its own.
  void SetProgress(double currentTime);
  void CompleteProgress();
  void Clear();
  bool CheckServer() const { return _checkServer; }  // when it runs out the server is asked to confirm
  const Action& CallBack() const { return _callBack; }

 private:
  void Measure(double currentTime);
  void Tell(float progress);

  std::string _name;
  double _startedTime, _expiredTime, _duration = 0;
  float _progress = 0;
  bool _checkServer, _isDead = false;
  Action _callBack;
  Ref<IServerTimeModel> _serverTime;
};

}  // namespace commands
