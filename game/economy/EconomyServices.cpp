#include "game/economy/EconomyServices.h"

#include "core/container/IIoC.h"
#include "game/economy/CounterService.h"

namespace economy {

void EconomyServices::RegisterServices(core::IIoC& ioc) { ioc.Register<ICounterService, CounterService>(); }

}  // namespace economy
