/*
 * Binds the buff and action interfaces to their classes in the container, adds the strategies, and
 * puts BuffService on the subscriber list under its interface.
 */
#include "game/buffs/BuffServices.h"

#include "core/commands/SubscriberList.h"
#include "core/container/IIoC.h"
#include "game/buffs/ActionService.h"
#include "game/buffs/BuffService.h"
#include "game/buffs/strategies/BuffStrategies.h"

namespace buffs {

void BuffServices::RegisterServices(core::IIoC& ioc) {
  ioc.Register<IBuffService, BuffService>();
  ioc.Register<IActionService, ActionService>();
  RegisterBuffStrategies(ioc);
}

void RegisterBuffSubscribers(commands::SubscriberList& list) { list.AtStart<IBuffService, BuffService>(); }

}  // namespace buffs
