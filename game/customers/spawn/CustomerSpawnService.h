#pragma once

#include <cmath>

#include "core/commands/BaseRKCommandSubscriber.h"

namespace commands {
class IRKCommandServer;
class ISchedulerService;
class IServerTimeModel;
}  // namespace commands
namespace payloads {
struct RKPlanSpawnCustomerCommand;
}

namespace customers {

// Requests the next customer from the server, at the time that the server has planned.
class CustomerSpawnService final : public BaseRKCommandSubscriber {
 public:
  CustomerSpawnService(IRKCommandServer& server, ISchedulerService& scheduler, IServerTimeModel& serverTime)
      : _server(server), _scheduler(scheduler), _serverTime(serverTime) {}
  static void BindHandlers(Handlers& on);

 private:
  void PlanSpawn(const RKPlanSpawnCustomerCommand& command);
  void TryAfterPause(double next);
  void TryToSpawn();

  IRKCommandServer& _server;
  ISchedulerService& _scheduler;
  IServerTimeModel& _serverTime;
  double _askedAt = -INFINITY;
};

}  // namespace customers
