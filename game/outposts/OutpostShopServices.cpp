/*
 * Fills the container of the visited outpost with the shop's and the customers' services, and
 * lists the scene components that belong to an outpost. The interfaces are those of the player's
 * own shop, but most implementations are special to outposts. Services that an outpost shares with
 * the rest of the game, such as the command server and the inventory, come through FromMain; the
 * others are looked up in the outpost's own container.
 */
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "engine/scene/ComponentList.h"
#include "game/customers/services/CustomersHideService.h"
#include "game/customers/walking/CustomerMapItemPathProvider.h"
#include "game/customers/walking/ShopItemsActiveAreaInfoProvider.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "game/inventory/stock/StockService.h"
#include "game/outposts/OutpostServices.h"
#include "game/outposts/shop/FromMain.h"
#include "game/outposts/shop/IOutpostServicesProvider.h"
#include "game/outposts/shop/OutpostLayout.h"
#include "game/outposts/shop/OutpostPathfinderService.h"
#include "game/outposts/shop/OutpostShopItemsManager.h"
#include "game/outposts/visitors/OutpostCustomerService.h"
#include "game/outposts/visitors/OutpostFigures.h"
#include "game/player/requirements/IRequirementService.h"
#include "game/shop/layout/ShopStateManager.h"
#include "game/shop/walls/SurfaceKitsManager.h"

namespace outposts {
namespace {

// Changes only where the stock's dependencies come from. The furniture is that of this outpost,
// while the goods' inventory and both command services are shared with the main game.
class OutpostStockService final : public inventory::StockService {
 public:
  explicit OutpostStockService(IOutpostMapItemManager& items)
      : StockService(items, FromMain<IRKCommandServer>(), FromMain<IRKCommandDispatcher>(),
                     FromMain<inventory::IInventoryManager>()) {}
};

}  // namespace

void OutpostShopServices::RegisterServices(IIoC& ioc) {
  ioc.Register<shop::IShopStateManager, shop::ShopStateManager>();
  ioc.Register<IOutpostBuildingManager, OutpostBuildShopManager>();
  ioc.Register<IOutpostMapGeometricService, OutpostMapGeometricService>();
  ioc.Register<IOutpostWallsItemManager, OutpostWallItemsManager>();
  ioc.Register<IOutpostMapItemManager, OutpostMapItemManager>();
  ioc.Register<IOutpostMapVisualService, OutpostMapVisualService>();
  ioc.Register<IOutpostShopItemsManager, OutpostShopItemsManager>();
  ioc.Register<IOutpostPathfinderService, OutpostPathfinderService>();
  ioc.Register<IOutpostStockService, OutpostStockService>();
  // This service needs a factory, because its dependencies come from two containers. The lambda
  // keeps a reference to `ioc`, so it must not run after the container is gone. The two lazy
  // injections name this container explicitly, so that the building manager is the outpost's and
  // not that of the player's shop.
  ioc.Register<shop::IShopSurfaceKitsModel>([&ioc] {
    return std::make_shared<shop::SurfaceKitsManager>(
        FromMain<IRKCommandDispatcher>(), FromMain<IRKCommandServer>(), nullptr,
        LazyInjection<IOutpostBuildingManager>(ioc), LazyInjection<player::IPlayerManager>(ioc));
  });

  // Classes of the player's own shop work here if they use only services of their own container.
  ioc.Register<IOutpostShopItemsInfoProvider, customers::ShopItemsActiveAreaInfoProvider>();
  ioc.Register<IOutpostCustomerMapItemPathProvider, customers::CustomerMapItemPathProvider>();
  ioc.Register<IOutpostCustomersHideService, customers::CustomersHideService>();
  ioc.Register<IOutpostCustomersDialogService, OutpostCustomersDialogService>();
  ioc.Register<IOutpostCustomerManager, OutpostCustomerManager>();
  ioc.Register<IOutpostCustomerService, OutpostCustomerService>();
}

void RegisterOutpostComponents(ComponentList& list) {
  list.Add<OutpostMapInteractiveService, pathfinder::NavmeshConditionBase, EdgeNavmeshCondition>();
  list.Add<OutpostCustomerSpawner, OutpostCustomerView, OutpostPathfinderAgent, OutpostTraderView>();
}

}  // namespace outposts
