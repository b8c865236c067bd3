/*
 * Tells the container, the command system and the scene which classes make up the shop. The
 * player's own shop and a visited one share the services of RegisterMap, and each adds its own on
 * top. The subscribers go with the own shop: ShopServices registers all interfaces named with
 * AtStart, while VisitedShopServices lacks three of them.
 */
#include "game/shop/ShopServices.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/SubscriberList.h"
#include "core/commands/time/ISchedulerService.h"
#include "core/scenes/ISceneController.h"
#include "engine/scene/ComponentList.h"
#include "game/data/shop/IMapItemLibrary.h"
#include "game/data/shop/IMapLibrary.h"
#include "game/data/shop/ISurfaceKitsLibrary.h"
#include "game/data/shop/IWallItemLibrary.h"
#include "game/player/requirements/IRequirementService.h"
#include "game/player/requirements/IRequirementStateUpdateManger.h"
#include "game/shop/building/BuildingObject.h"
#include "game/shop/building/MapVisualService.h"
#include "game/shop/grid/MapGeometricService.h"
#include "game/shop/handling/MapItemsInteractiveService.h"
#include "game/shop/handling/MovingDownEffect.h"
#include "game/shop/handling/MovingItem.h"
#include "game/shop/handling/SelectedItemArrowsView.h"
#include "game/shop/items/MapItemManager.h"
#include "game/shop/items/MapItemStorage.h"
#include "game/shop/items/ShopItemsManager.h"
#include "game/shop/items/ShopItemsUnlockBadgeService.h"
#include "game/shop/layout/MapItemsRouter.h"
#include "game/shop/layout/ShopBuilderManager.h"
#include "game/shop/layout/ShopStateManager.h"
#include "game/shop/outside/CitizenAI.h"
#include "game/shop/outside/ShopEnvironmentView.h"
#include "game/shop/outside/ShopExternalItemsManger.h"
#include "game/shop/outside/ShopExternalItemsPresenter.h"
#include "game/shop/outside/ShopExternalItemsView.h"
#include "game/shop/scene/BucketView.h"
#include "game/shop/scene/IShopBuilderScreenView.h"
#include "game/shop/scene/NeighborShopManager.h"
#include "game/shop/scene/VisualMapItem.h"
#include "game/shop/walls/SurfaceKitsManager.h"
#include "game/shop/walls/WallItemsManager.h"

namespace shop {
namespace {

// Registers the services that every shop has, whoever owns it.
void RegisterMap(IIoC& ioc) {
  ioc.Register<IShopStateManager, ShopStateManager>();
  ioc.Register<IShopBuilderManager, ShopBuilderManager>();
  ioc.Register<IMapGeometricService, MapGeometricService>();
  // MapVisualService takes IShopSurfaceKitsModel and IWallItemsManager as LazyInjection. Both have
  // to be registered for either shop, because AddAllFloor, AddWall and DestructWall use them.
  ioc.Register<IMapVisualService, MapVisualService>();
  // Registered under its own class, so users ask for MapItemStorage itself and not for an
  // interface.
  ioc.Register<MapItemStorage, MapItemStorage>();
  ioc.Register<IMapItemManager, MapItemManager>();
  ioc.Register<IShopSurfaceKitsModel, SurfaceKitsManager>();
  ioc.Register<IWallItemsManager, WallItemsManager>();
}

}  // namespace

void ShopServices::RegisterServices(IIoC& ioc) {
  RegisterMap(ioc);
  // These four belong to the own shop only. Code that also runs during a visit can't count on
  // VisitedShopServices to provide them.
  ioc.Register<IMapItemsRouter, MapItemsRouter>();
  ioc.Register<IShopItemsManager, ShopItemsManager>();
  ioc.Register<IShopItemsUnlockBadgeService, ShopItemsUnlockBadgeService>();
  ioc.Register<IShopExternalItemsManger, ShopExternalItemsManger>();
}

void VisitedShopServices::RegisterServices(IIoC& ioc) {
  RegisterMap(ioc);
  ioc.Register<INeighborShopManager, NeighborShopManager>();
}

void RegisterShopSubscribers(SubscriberList& list) {
  // Each AtStart pair repeats the interface and class of a Register call above, so whoever swaps
  // an implementation there has to swap it here too.
  list.AtStart<IMapItemsRouter, MapItemsRouter>();
  list.AtStart<IShopSurfaceKitsModel, SurfaceKitsManager>();
  list.AtStart<IWallItemsManager, WallItemsManager>();
  list.AtStart<IShopItemsUnlockBadgeService, ShopItemsUnlockBadgeService>();
  list.AtStart<IShopExternalItemsManger, ShopExternalItemsManger>();
  // The presenter appears in no Register call above and is listed by its class alone.
  list.OnDemand<ShopExternalItemsPresenter>();
}

void RegisterShopComponents(ComponentList& list) {
  list.Add<MapItemsInteractiveService, MovingItem, MovingDownEffect, SelectedItemArrowsView>();
  list.Add<VisualMapItem, BucketView, BuildingObject>();
  list.Add<ShopEnvironmentView, StaticBuildingObject, CitizenAI>();
  list.Add<ShopExternalItemsView, ShopStaticExternalItem, ShopStaticExternalItemsConfig>();
}

}  // namespace shop
