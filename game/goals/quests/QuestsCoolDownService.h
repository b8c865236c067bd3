#pragma once

#include <cmath>
#include <set>
#include <string>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "libs/base/OrderedMap.h"

namespace commands {
class IRKCommandServer;
class ISchedulerService;
class IServerTimeModel;
}  // namespace commands
namespace payloads {
struct RKGameQuestOnCooldown;
struct RKGameSyncQuestsOnCooldown;
}  // namespace payloads

namespace goals {

// Between two quests of a group there can be a pause, the cooldown. When it is over, this service asks the
// server for new quests.
class QuestsCoolDownService final : public BaseRKCommandSubscriber {
 public:
  QuestsCoolDownService(IServerTimeModel& serverTime, ISchedulerService& scheduler, IRKCommandServer& server)
      : _serverTimeModel(serverTime), _scheduler(scheduler), _server(server) {}
  static void BindHandlers(Handlers& on);

 private:
  void SyncQuestsOnCoolDown(const RKGameSyncQuestsOnCooldown& command);
  void OnReceiveQuestsOnCoolDown(const RKGameQuestOnCooldown& command);
  void UpdateTimers(const OrderedMap<std::string, double>& ends);
  void OnTimerCompleted(const std::string& timerName);

  IServerTimeModel& _serverTimeModel;
  ISchedulerService& _scheduler;
  IRKCommandServer& _server;
  std::set<std::string> _registeredTimers;
  double _askedAt = -INFINITY;
};

}  // namespace goals
