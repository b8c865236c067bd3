#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/time/ISchedulerService.h"
#include "core/loop/ITickTackManager.h"
#include "libs/base/OrderedMap.h"

namespace commands {

class IRKCommandServer;
struct RKGameCheckTimerCommand;
struct RKGamePlanTimerCommand;
struct RKGameRemoveTimerCommand;
struct RKGameTimerErrorCommand;
struct RKBaseErrorCommand;

class SchedulerService final : public ISchedulerService,
                               public core::ITicktackable,
                               public BaseRKCommandSubscriber {
 public:
  SchedulerService(Ref<IServerTimeModel> serverTime, IRKCommandServer& server, core::ITickTackManager& ticks);
  static void BindHandlers(Handlers& on);

  using ISchedulerService::Register;
  std::shared_ptr<Timer> Register(std::string timerIdent, double expiredTime, double startedTime,
                                  Timer::Action callBack) override;
  std::shared_ptr<Timer> TryGetTimer(std::string_view timerIdent) override;
  bool HasTimer(std::string_view timerIdent) override { return _timers.Contains(timerIdent); }
  void ForceKillTimer(std::string_view timerIdent) override;
  const OrderedMap<std::string, std::shared_ptr<Timer>>& timers() const { return _timers; }

  void TickTack() override;
  void OnReConnect() override;

 private:
  using TimerPtr = std::shared_ptr<Timer>;

  double now() override { return _serverTime->GetTime(); }
  TimerPtr InternalRegister(std::string timerIdent, double startedTime, double expiredTime,
                            Timer::Action callBack, bool checkServer);
  void Advance(Timer& timer, int64_t second);

  // Timers that the server has started. When one ends, the client asks the server whether it has really
  // ended. The timer is removed when the server says so.
  void StartServerTimer(const RKGamePlanTimerCommand& command);
  void RemoveTimer(const RKGameRemoveTimerCommand& command);
  void ErrorTimer(const RKGameTimerErrorCommand& command);
  void CheckTimer(const std::string& timerIdent, int64_t second);
  void LogState(const RKGameCheckTimerCommand& command, const RKBaseErrorCommand* error);

  Ref<IServerTimeModel> _serverTime;
  IRKCommandServer& _server;
  OrderedMap<std::string, TimerPtr> _timers;
  OrderedMap<std::string, int64_t> _waitForCheckTimer;  // by timer: when the client may ask the server again
  int64_t _lastSaveTime = 0;                            // the last second for which the timers were updated
};

}  // namespace commands
