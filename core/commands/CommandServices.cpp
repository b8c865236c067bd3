/*
 * Binds the interfaces for commands, time and random numbers to their classes, as a full set and
 * as a smaller mock set. Both sets bind the dispatcher, the command server and the scheduler, each
 * to a different class.
 */
#include "core/commands/CommandServices.h"

#include "core/commands/RKCommandDispatcher.h"
#include "core/commands/RKMockCommandDispatcher.h"
#include "core/commands/chance/RandomPoolModel.h"
#include "core/commands/server/RKCommandFactory.h"
#include "core/commands/server/RKCommandServer.h"
#include "core/commands/server/RKMockCommandServer.h"
#include "core/commands/time/MockSchedulerService.h"
#include "core/commands/time/SchedulerService.h"
#include "core/commands/time/ServerTimeModel.h"
#include "core/container/IIoC.h"

namespace commands {

void CommandServices::RegisterServices(core::IIoC& ioc) {
  ioc.Register<IRKCommandFactory, RKCommandFactory>();
  ioc.Register<IRKCommandDispatcher, RKCommandDispatcher>();
  ioc.Register<IRKCommandServer, RKCommandServer>();
  ioc.Register<IServerTimeModel, ServerTimeModel>();
  ioc.Register<ISchedulerService, SchedulerService>();
  ioc.Register<IRandomPoolModel, RandomPoolModel>();
}

void MockCommandServices::RegisterServices(core::IIoC& ioc) {
  // This set binds no IRKCommandFactory, IServerTimeModel or IRandomPoolModel. Whoever asks a
  // container for one of these needs another registration for it.
  ioc.Register<IRKCommandDispatcher, RKMockCommandDispatcher>();
  ioc.Register<IRKCommandServer, RKMockCommandServer>();
  ioc.Register<ISchedulerService, MockSchedulerService>();
}

}  // namespace commands
