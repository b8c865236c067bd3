/*
 * Sorts the subscribers into two kinds: those for AtStart go in as an interface with its class,
 * those for OnDemand as a class only. To move one to the other kind, change its call and its
 * template arguments together.
 */
#include "core/CoreSubscribers.h"

#include "core/commands/SubscriberList.h"
#include "core/commands/chance/RandomPoolModel.h"
#include "core/commands/time/SchedulerService.h"
#include "core/commands/time/ServerTimeModel.h"
#include "core/input/InputSystemLastActionsCache.h"
#include "core/settings/GameSettingsManager.h"
#include "core/start/GameController.h"

namespace core {

void RegisterCoreSubscribers(commands::SubscriberList& list) {
  list.AtStart<commands::ISchedulerService, commands::SchedulerService>();
  list.AtStart<commands::IServerTimeModel, commands::ServerTimeModel>();
  list.AtStart<commands::IRandomPoolModel, commands::RandomPoolModel>();
  list.AtStart<IGameSettingsManager, GameSettingsManager>();
  list.OnDemand<GameController>();
  list.OnDemand<InputSystemLastActionsCache>();
}

}  // namespace core
