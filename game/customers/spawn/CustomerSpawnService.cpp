#include "game/customers/spawn/CustomerSpawnService.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/shop/CustomerPayloads.h"
#include "core/commands/time/ISchedulerService.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace customers {
namespace {

constexpr const char* TimerName = "Spawn_Service_Timer";

}  // namespace

void CustomerSpawnService::BindHandlers(Handlers& on) { on(&CustomerSpawnService::PlanSpawn); }

void CustomerSpawnService::PlanSpawn(const RKPlanSpawnCustomerCommand& command) {
  if (!command.data.time_next_check) return;
  double next = *command.data.time_next_check, now = _serverTime.GetTime();
  CustomLog::Log(Format("next try to spawn customer after {0} sc", next - now));
  _scheduler.ForceKillTimer(TimerName);
  if (next <= now) return TryToSpawn();
  _scheduler.Register(TimerName, next, now, {this, [this](const std::string&) { TryToSpawn(); }});
}

void CustomerSpawnService::TryToSpawn() { _server.SendCommandToServer(RKTrySpawnCustomerCommand()); }

}  // namespace customers
