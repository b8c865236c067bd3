/*
 * Ties the session interfaces to their classes, and lists those classes that handle commands from
 * the server.
 */
#include "core/commands/session/SessionServices.h"

#include "core/commands/SubscriberList.h"
#include "core/commands/session/GlobalParametersService.h"
#include "core/commands/session/PrepareRebootManager.h"
#include "core/commands/session/PulseManager.h"
#include "core/commands/session/SrvService.h"

namespace commands {

void SessionServices::RegisterServices(IIoC& ioc) {
  ioc.Register<IRebootWarningManager, PrepareRebootManager>();
  ioc.Register<IPulseManager, PulseManager>();
  ioc.Register<IGlobalParametersService, GlobalParametersService>();
  ioc.Register<ISrvService, SrvService>();
}

void RegisterSessionSubscribers(SubscriberList& list) {
  // PulseManager is not in this list because it has no command handlers: it is driven by ticks and
  // begins with Init.
  list.AtStart<IRebootWarningManager, PrepareRebootManager>();
  list.AtStart<IGlobalParametersService, GlobalParametersService>();
  list.AtStart<ISrvService, SrvService>();
}

}  // namespace commands
