#include "game/economy/EconomyServices.h"

#include "core/commands/SubscriberList.h"
#include "core/container/IIoC.h"
#include "game/economy/CounterService.h"

namespace economy {

void EconomyServices::RegisterServices(core::IIoC& ioc) { ioc.Register<ICounterService, CounterService>(); }

void ListEconomySubscribers(commands::SubscriberList& list) {
  list.AtStart<ICounterService, CounterService>();
}

}  // namespace economy
