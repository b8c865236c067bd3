#include "app/AllSubscribers.h"

#include "core/commands/RandomPoolModel.h"
#include "core/commands/SchedulerService.h"
#include "core/commands/ServerTimeModel.h"
#include "core/input/InputSystemLastActionsCache.h"
#include "core/settings/GameSettingsManager.h"
#include "core/start/GameController.h"
#include "game/economy/CounterService.h"

using namespace commands;
using namespace economy;

namespace app {

AllSubscribers::AllSubscribers() {
  OnDemand<core::GameController>();
  AtStart<ISchedulerService, SchedulerService>();
  AtStart<IServerTimeModel, ServerTimeModel>();
  AtStart<IRandomPoolModel, RandomPoolModel>();
  AtStart<core::IGameSettingsManager, core::GameSettingsManager>();
  AtStart<ICounterService, CounterService>();
  OnDemand<core::InputSystemLastActionsCache>();
}

}  // namespace app
