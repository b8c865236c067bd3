/*
 * Declares the manager of a map's sectors, their expansion and the limit on furniture. It owns the
 * synced data of the map, and the open areas and the list of sectors are derived from that data.
 * Callers start an expansion with ExpandMapSoft or ExpandMapHard, may shorten it with
 * ExpandMapSkip, and open the finished sector with UpdateExpandRegion.
 */
#pragma once

#include "core/container/LazyInjection.h"
#include "core/scenes/SceneType.h"
#include "game/shop/grid/AreaWrapper.h"
#include "game/shop/layout/IShopBuilderManager.h"
#include "game/shop/layout/MapData.h"

namespace commands {
class IRKCommandServer;
class ISchedulerService;
class IServerTimeModel;
}  // namespace commands
namespace core {
class ISceneController;
}
namespace data {
class IMapLibrary;
}
namespace economy {
class IPriceService;
}

namespace shop {

class IMapGeometricService;
class IMapItemManager;
class IShopStateManager;

class ShopBuilderManager : public IShopBuilderManager, public Tracked {
 public:
  ShopBuilderManager(IRKCommandServer& server, IMapGeometricService& geometry, IMapItemManager& items,
                     ISchedulerService& scheduler, ISceneController& scenes, IShopStateManager& state);

  // The scheduler's timer for the work on a sector.
  static std::string TimerName(int32_t sector);

  // The map data is looked up by this name, so an override makes the same code work on another
  // map.
  std::string GetMapName() const override { return ShopMapID; }
  std::optional<MapWrapper> currentMapData() override;
  // Refers to the stored data, whose contents the next Sync replaces. Don't keep pointers to its
  // elements.
  Records& mapItems() override { return _mapData.map_items; }
  Records& wallItems() override { return _mapData.wall_items; }
  // Calculated when the list of sectors is built, not on each call. It is 0 before the first
  // build.
  int32_t currentMapItemLimit() const override { return _currentMapItemLimit; }
  int32_t shopAreaItemsCount() const override { return int32_t(_shopAreas.size()); }

  void Sync(MapData data) override;
  void SyncOutpost(MapData data) override;
  void RecalculateLogicGrid() override;
  void ChangeDynamicBounds() override;

  ItemsListViewModel<ExtensionRegionPtr>& extensionGrid() override { return _extensionGrid; }
  ExtensionRegionPtr currentExtensionInProgress() override;
  bool isCurrentExtensionInComplete() override;

  void ExpandMapSoft(ExtensionRegionPtr area) override;
  // Returns false if nothing was bought: the sector is unknown, open or complete, or the payment
  // was refused.
  bool ExpandMapHard(ExtensionRegionPtr area) override;
  bool ExpandMapSkip(ExtensionRegionPtr area, const PriceContainer& price) override;
  void ExpandMapComplete(ExtensionRegionPtr area, bool hardExpand) override;
  void UpdateExpandRegion(ExtensionRegionPtr area) override;

  void UpdateExpandTime(const RKUpdateExpandUpgradeTimeCommand& command) override;
  void UpdateExpandTime(const RKUpdateExpandRequestTimeCommand& command) override;

 private:
  Map& map();
  // The expansion that is under way or waits to be opened, or null.
  const ExtendRequest* request();
  void FillShopAreas();
  std::vector<ExtensionRegionPtr> FillExtensionGrid();
  void SetTerms(ExtensionRegionData& region);
  void ChangeExtendedGridData(const std::vector<ExtensionRegionPtr>& regions);
  // Updates the flags of the regions and starts a timer if one is needed.
  void ReInitExtensionRegions();
  ExtensionRegionPtr RegionOf(int32_t sector);

  // The sector that is being built, or null.
  ExtensionRegionPtr RunningRegion();
  double GetCurrentExpandDuration();
  void CheckExtensionRegionTimer();
  void ApplyExpireTime(ExtensionRegionData& region, double expire_time);

  void OnReturnFromNeighbor();
  void OnSceneChanged(SceneType);

  IRKCommandServer& _server;
  IMapGeometricService& _geometry;
  IMapItemManager& _mapItemManager;
  ISchedulerService& _scheduler;
  ISceneController& _sceneController;
  LazyInjection<IMapLibrary> _mapLibrary;
  LazyInjection<economy::IPriceService> _priceService;
  LazyInjection<IServerTimeModel> _serverTime;

  MapData _mapData;
  std::vector<AreaWrapper> _shopAreas;  // the opened sectors
  // A rebuild makes new region objects. Code that holds an older one must use RegionOf to find the
  // current one.
  ItemsListViewModel<ExtensionRegionPtr> _extensionGrid{[this] { return FillExtensionGrid(); }};
  int32_t _currentMapItemLimit = 0;
  // Set on the return from a neighbour, and cleared by ChangeDynamicBounds.
  bool _boundsAreDirty = false;
};

}  // namespace shop
