#pragma once

namespace customers {
class ICustomerManager;
class ICustomerMapItemPathProvider;
class ICustomersDialogService;
class ICustomersHideService;
class IShopItemsInfoProvider;
}  // namespace customers
namespace inventory {
class IStockService;
}
namespace pathfinder {
class IPathfinderService;
}
namespace shop {
class IMapGeometricService;
class IMapItemManager;
class IMapItemsInteractiveService;
class IMapVisualService;
class IShopBuilderManager;
class IShopItemsManager;
class IWallItemsManager;
}  // namespace shop

// An outpost's services have the same interfaces as those of the player's shop, but are in another container.
// The names below show that a service belongs to an outpost.
namespace outposts {

using IOutpostBuildingManager = shop::IShopBuilderManager;
using IOutpostCustomerManager = customers::ICustomerManager;
using IOutpostCustomerMapItemPathProvider = customers::ICustomerMapItemPathProvider;
using IOutpostCustomersDialogService = customers::ICustomersDialogService;
using IOutpostCustomersHideService = customers::ICustomersHideService;
using IOutpostMapGeometricService = shop::IMapGeometricService;
using IOutpostMapInteractiveService = shop::IMapItemsInteractiveService;
using IOutpostMapItemManager = shop::IMapItemManager;
using IOutpostMapVisualService = shop::IMapVisualService;
using IOutpostPathfinderService = pathfinder::IPathfinderService;
using IOutpostShopItemsInfoProvider = customers::IShopItemsInfoProvider;
using IOutpostShopItemsManager = shop::IShopItemsManager;
using IOutpostStockService = inventory::IStockService;
using IOutpostWallsItemManager = shop::IWallItemsManager;

}  // namespace outposts
