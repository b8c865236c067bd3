/*
 * Connects the inventory to the rest of the game in three separate steps. RegisterServices() binds
 * each interface to its implementation in the container, RegisterInventorySubscribers() names the
 * services that go on the subscriber list, and RegisterInventoryComponents() adds the showcase
 * view to the scene's components.
 */
#include "game/inventory/InventoryServices.h"

#include "core/commands/SubscriberList.h"
#include "core/container/IIoC.h"
#include "engine/scene/ComponentList.h"
#include "game/inventory/OwnedGoods.h"
#include "game/inventory/StashLimitServices.h"
#include "game/inventory/boosters/BoosterService.h"
#include "game/inventory/consumables/ConsumableService.h"
#include "game/inventory/goods/InventoryManager.h"
#include "game/inventory/misc/MiscItemsManager.h"
#include "game/inventory/reagents/ReagentManager.h"
#include "game/inventory/repair/RepairItemsManager.h"
#include "game/inventory/stock/ShowcaseView.h"
#include "game/inventory/stock/StockService.h"

namespace inventory {

void InventoryServices::RegisterServices(core::IIoC& ioc) {
  ioc.Register<IInventoryManager, InventoryManager>();
  // The limit interface is a template, so goods and reagents are two distinct registrations with a
  // service each.
  ioc.Register<IStashLimitService<InventoryItemTemplate>, InventoryItemLimitService>();
  ioc.Register<IStockService, StockService>();
  ioc.Register<IReagentManager, ReagentManager>();
  ioc.Register<IStashLimitService<ReagentTemplate>, ReagentLimitService>();
  ioc.Register<IMiscItemsManager, MiscItemsManager>();
  ioc.Register<IBoosterService, BoosterService>();
  ioc.Register<IConsumableService, ConsumableService>();
  ioc.Register<IRepairItemManager, RepairItemsManager>();
  ioc.Register<IOwnedGoods, OwnedGoods>();
}

// The types named here are also bound in RegisterServices(), so an implementation that is replaced
// there must be replaced here too.
void RegisterInventorySubscribers(commands::SubscriberList& list) {
  list.AtStart<IInventoryManager, InventoryManager>();
  list.AtStart<IStockService>();
  list.AtStart<IReagentManager, ReagentManager>();
  list.AtStart<IMiscItemsManager, MiscItemsManager>();
  list.AtStart<IBoosterService, BoosterService>();
  list.OnDemand<RepairItemsManager>();
}

void RegisterInventoryComponents(ComponentList& list) { list.Add<ShowcaseView>(); }

}  // namespace inventory
