#include "game/customers/spawn/CustomerSpawnService.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/shop/CustomerPayloads.h"
#include "core/commands/time/ISchedulerService.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace customers {
namespace {

constexpr const char *TimerName = "Spawn_Service_Timer", *AnswerTimerName = "Spawn_Service_Answer_Timer";
// Seconds: the shortest time between two requests if the planned time is over, and how long to wait for an
// answer.
constexpr double ShortestPause = 3, Patience = 60;

}  // namespace

void CustomerSpawnService::BindHandlers(Handlers& on) { on(&CustomerSpawnService::PlanSpawn); }

void CustomerSpawnService::PlanSpawn(const RKPlanSpawnCustomerCommand& command) {
  _scheduler.ForceKillTimer(AnswerTimerName);
  if (!command.data.time_next_check) return;
  double next = *command.data.time_next_check, now = _serverTime.GetTime();
  CustomLog::Log(Format("next try to spawn customer after {0} sc", next - now));
  _scheduler.ForceKillTimer(TimerName);
  if (next <= now) return TryAfterPause(next);
  _scheduler.Register(TimerName, next, now, {this, [this](const std::string&) { TryToSpawn(); }});
}

// Called if the planned time is in the past, for example because the server's clock was turned back. The
// pause keeps the client from sending a request after every answer. The device's clock measures it, because
// the server's time may be corrected meanwhile.
void CustomerSpawnService::TryAfterPause(double next) {
  if (TheClock().realTime() >= _askedAt + ShortestPause) return TryToSpawn();
  _scheduler.Register(TimerName, next, _serverTime.GetTime(),
                      {this, [this, next](const std::string&) { TryAfterPause(next); }});
}

void CustomerSpawnService::TryToSpawn() {
  _askedAt = TheClock().realTime();
  _server.SendCommandToServer(RKTrySpawnCustomerCommand());
  // Ask again if the server doesn't answer: otherwise no more customers would come.
  const double now = _serverTime.GetTime();
  _scheduler.Register(AnswerTimerName, now + Patience, now,
                      {this, [this](const std::string&) { TryToSpawn(); }});
}

}  // namespace customers
