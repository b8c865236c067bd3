/*
 * Keeps the named timers in one map and advances them from TickTack, at most once per second of
 * server time. Timers that game code registers are removed at their end, and then their callback
 * is called. Timers that the server starts stay in the map after their end until the server
 * removes them or reports an error. Meanwhile CheckTimer asks the server about them, and
 * _waitForCheckTimer holds the second from which each name may be asked about again. A reconnect
 * empties both maps.
 */
#include "core/commands/time/SchedulerService.h"

#include <vector>

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/server/ErrorCommands.h"
#include "core/commands/time/TimeCommands.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/Clock.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace commands {
namespace {

constexpr int64_t WaitTimeOut = 5;  // seconds until the client may ask about the same timer again

template <class Map>
std::string NamesIn(const Map& map) {
  Json names = Json::Array();
  for (const auto& [name, value] : map) names.Append(name);
  return names.ToText();
}

}  // namespace

SchedulerService::SchedulerService(Ref<IServerTimeModel> serverTime, IRKCommandServer& server,
                                   core::ITickTackManager& ticks)
    : _serverTime(std::move(serverTime)), _server(server) {
  ticks.Register(this);
}

void SchedulerService::BindHandlers(Handlers& on) {
  on(&SchedulerService::StartServerTimer);
  on(&SchedulerService::RemoveTimer);
  on(&SchedulerService::ErrorTimer);
}

SchedulerService::TimerPtr SchedulerService::Register(std::string timerIdent, double expiredTime,
                                                      double startedTime, Timer::Action callBack) {
  // The order changes here: Register takes the end first, InternalRegister the start.
  return InternalRegister(std::move(timerIdent), startedTime, expiredTime, std::move(callBack), false);
}

SchedulerService::TimerPtr SchedulerService::InternalRegister(std::string timerIdent, double startedTime,
                                                              double expiredTime, Timer::Action callBack,
                                                              bool checkServer) {
  // The first timer of a name wins: the new times and the new callback are dropped. To replace a
  // timer, call ForceKillTimer before.
  if (const TimerPtr* known = _timers.Find(timerIdent)) {
    CustomLog::LogError(Format("Timer {0} already started", timerIdent));
    return *known;
  }
  auto timer = std::make_shared<Timer>(timerIdent, startedTime, expiredTime, std::move(callBack), _serverTime,
                                       checkServer);
  _timers.Set(std::move(timerIdent), timer);
  return timer;
}

SchedulerService::TimerPtr SchedulerService::TryGetTimer(std::string_view timerIdent) {
  const TimerPtr* known = _timers.Find(timerIdent);
  return known ? *known : nullptr;
}

void SchedulerService::ForceKillTimer(std::string_view timerIdent) {
  // This shared pointer keeps the timer alive after its removal from the map, for Clear and for a
  // timerIdent that points to the timer's own name.
  TimerPtr timer = TryGetTimer(timerIdent);
  if (!timer) return;
  _timers.Remove(timer->name);
  timer->Clear();
}

void SchedulerService::OnReConnect() {
  // The map is already empty when the timers are cleared, so the loop runs over a separate map
  // that nothing else can change.
  for (const auto& [name, timer] : std::exchange(_timers, {})) timer->Clear();
  _waitForCheckTimer.Clear();
}

void SchedulerService::TickTack() {
  // Until the server has sent its time, GetTime is the device's clock, which could end timers too
  // early or too late.
  if (!_serverTime->IsInit()) return;
  int64_t second = ToInt64(now());
  // Stores the new second and compares it with the old one in one step. Seconds that were missed
  // are not made up for: after a pause, each timer is advanced once, straight to the current
  // second.
  if (second == std::exchange(_lastSaveTime, second)) return;
  // A copy, because callbacks may add and remove timers. New timers are first updated in the next second.
  std::vector<TimerPtr> timers;
  for (const auto& [name, timer] : _timers) timers.push_back(timer);
  for (const TimerPtr& timer : timers)
    if (!timer->isDead()) CatchAndLog(timer->name.c_str(), [&] { Advance(*timer, second); });
}

void SchedulerService::Advance(Timer& timer, int64_t second) {
  timer.SetProgress(double(second));
  // Checked after SetProgress, because a progress listener may have killed the timer.
  if (timer.isDead() || double(second) < timer.ExpiredTime) return;
  timer.CompleteProgress();
  // A listener may have removed this timer and added another one of the same name, which must stay.
  if (!timer.isDead()) {
    // The timer stays in the map, so this is reached again in each later second until the server
    // answers.
    if (timer.CheckServer)
      CheckTimer(timer.name, second);
    else
      ForceKillTimer(timer.name);
  }
  // Comes after the removal, so that the callback can register a new timer of the same name. The
  // timer itself still exists, because TickTack's copy holds it.
  timer.CallBack(timer.name);
}

// ---- the server's timers

void SchedulerService::StartServerTimer(const RKGamePlanTimerCommand& command) {
  CustomLog::Log(Format("Start timer = id {0} expired across {1} Time.time {2}", command.timer_id,
                        double(command.time) - now(), TheClock().unscaledTime()));
  // Has no callback, and CheckServer is true: when the time is up, the client asks the server
  // instead of ending the timer itself.
  InternalRegister(command.timer_id, 0, double(command.time), {}, true);
}

void SchedulerService::RemoveTimer(const RKGameRemoveTimerCommand& command) {
  CustomLog::Log(Format("Remove timer = {0} ", command.timer_id));
  if (!HasTimer(command.timer_id))
    return CustomLog::LogError(Format("Timer with id {0} not found", command.timer_id));
  CustomLog::Log(Format("Timer with id {0} completed", command.timer_id));
  ForceKillTimer(command.timer_id);
  // Otherwise a new timer of this name might have to wait before its first check.
  _waitForCheckTimer.Remove(command.timer_id);
}

void SchedulerService::ErrorTimer(const RKGameTimerErrorCommand& command) {
  const std::string& timerIdent = command.payload.timer_id;
  CustomLog::LogError(Format("Error timer = {0} ", timerIdent));
  // Does nothing if the name is unknown, so unlike RemoveTimer this needs no test before.
  ForceKillTimer(timerIdent);
  _waitForCheckTimer.Remove(timerIdent);
}

void SchedulerService::CheckTimer(const std::string& timerIdent, int64_t second) {
  const int64_t* wait = _waitForCheckTimer.Find(timerIdent);
  // After a question at second 100, the entry is 105: the calls at 101 to 104 return here, and the
  // one at 105 asks again.
  if (wait && second < *wait) return;
  CustomLog::Log(Format("Send check Time.time {0}", TheClock().unscaledTime()));
  _waitForCheckTimer.Set(timerIdent, second + WaitTimeOut);
  _server.SendTransactionToServer(
      RKGameCheckTimerCommand{.timer_id = timerIdent},
      {.onErrorInfo = {this, &SchedulerService::LogState}, .ifRefused = IfRefused::playOn});
}

void SchedulerService::LogState(const RKGameCheckTimerCommand&, const RKBaseErrorCommand*) {
  Json waiting = Json::Object();
  // For each timer asked about, this shows the second from which it may be asked about again, not
  // when the question was sent.
  for (const auto& [name, second] : _waitForCheckTimer) waiting.Member(name) = second;
  CustomLog::Log(
      Format("\n_lastSaveTime:\n{0}\n\n_timerMap:\n{1}\n\n_timers:\n{1}\n\n_waitForCheckTimer:\n{2}\n",
             _lastSaveTime, NamesIn(_timers), waiting.ToText()));
}

}  // namespace commands
