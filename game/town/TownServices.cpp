/*
 * Binds the town's interfaces to their implementations in the container and puts both services on
 * the list of subscribers.
 */
#include "game/town/TownServices.h"

#include "core/commands/SubscriberList.h"
#include "core/container/IIoC.h"
#include "game/town/TownBuildingsService.h"
#include "game/town/viewmodels/TownBuildingViewModelsService.h"

namespace town {

void TownServices::RegisterServices(core::IIoC& ioc) {
  ioc.Register<ITownBuildingsService, TownBuildingsService>();
  ioc.Register<ITownBuildingViewModelsService, TownBuildingViewModelsService>();
}

void RegisterTownSubscribers(commands::SubscriberList& list) {
  // Named with its implementation, while the view models' service below is listed by its interface
  // alone.
  list.AtStart<ITownBuildingsService, TownBuildingsService>();
  list.AtStart<ITownBuildingViewModelsService>();  // must record all changes of buildings' levels
}

}  // namespace town
