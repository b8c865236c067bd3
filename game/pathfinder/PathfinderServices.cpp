#include "game/pathfinder/PathfinderServices.h"

#include "core/commands/SubscriberList.h"
#include "engine/scene/ComponentList.h"
#include "game/customers/IShopItemsInfoProvider.h"
#include "game/pathfinder/PathfinderAgent.h"
#include "game/pathfinder/PathfinderDebug.h"
#include "game/pathfinder/PathfinderJournal.h"
#include "game/pathfinder/PathfinderService.h"
#include "game/shop/grid/IMapGeometricService.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/layout/IShopBuilderManager.h"

namespace pathfinder {

void PathfinderServices::RegisterServices(IIoC& ioc) {
  ioc.Register<IPathfinderService, PathfinderService>();
  ioc.Register<IPathfinderJournal, PathfinderJournalMobile>();
}

// The pathfinder has to exist when the server sends the map, because it builds its grids then.
void RegisterPathfinderSubscribers(SubscriberList& list) {
  list.AtStart<IPathfinderService, PathfinderService>();
}

void RegisterPathfinderComponents(ComponentList& list) { list.Add<PathfinderAgent, PathfinderDebug>(); }

}  // namespace pathfinder
