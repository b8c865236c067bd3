/*
 * Declares the handler of the server's restart notice and the state it keeps between two updates
 * of its timer. A notice sets the timer, the next warning and the countdown flag together, and the
 * updates then only move forward through them.
 */
#pragma once

#include <memory>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "libs/base/Event.h"

namespace core {
class ISceneController;
}

namespace commands {

class ISchedulerService;
class IServerTimeModel;
class Timer;
struct RKPrepareRebootCommand;

// Has no functions to call: the manager acts only on the server's command and on its timer.
class IRebootWarningManager {
 public:
  virtual ~IRebootWarningManager() = default;
};

// Warns the player up to three times before the servers restart, and counts down the last half minute.
class PrepareRebootManager final : public IRebootWarningManager, public BaseRKCommandSubscriber {
 public:
  PrepareRebootManager(IRKCommandDispatcher& dispatcher, IServerTimeModel& serverTime,
                       ISchedulerService& scheduler, ISceneController& scenes)
      : _dispatcher(dispatcher), _serverTime(serverTime), _scheduler(scheduler), _scenes(scenes) {}
  static void BindHandlers(Handlers& on);

 private:
  void OnStartPrepareToReboot(const RKPrepareRebootCommand& command);
  void UpdateTimer();

  IRKCommandDispatcher& _dispatcher;
  IServerTimeModel& _serverTime;
  ISchedulerService& _scheduler;
  ISceneController& _scenes;

  std::shared_ptr<Timer> _timer;
  Subscription _eachSecond;
  // Index into WarningTimes; equal to its size when all warnings were shown or skipped.
  size_t _nextWarning = 0;
  bool _isCountdownShown = false;
};

}  // namespace commands
