#pragma once

#include <string>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/customers/spawn/ICustomerSpawnService.h"

namespace commands {
class IRKCommandServer;
class ISchedulerService;
class IServerTimeModel;
}  // namespace commands
namespace payloads {
struct RKPlanSpawnCustomerCommand;
}

namespace customers {

class CustomerSpawnService final : public ICustomerSpawnService, public BaseRKCommandSubscriber {
 public:
  CustomerSpawnService(IRKCommandServer& server, ISchedulerService& scheduler, IServerTimeModel& serverTime)
      : _server(server), _scheduler(scheduler), _serverTime(serverTime) {}
  static void BindHandlers(Handlers& on);

  bool spawningEnabled() const override { return _spawningEnabled; }
  void StartSpawningProcess() override;
  void StopSpawningProcess() override;

 private:
  void PlanSpawn(const RKPlanSpawnCustomerCommand& command);
  void TryToSpawn();

  IRKCommandServer& _server;
  ISchedulerService& _scheduler;
  IServerTimeModel& _serverTime;
  bool _spawningEnabled = true;
};

}  // namespace customers
