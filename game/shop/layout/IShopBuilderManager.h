#pragma once

#include <optional>
#include <string>

#include "game/data/ItemsListViewModel.h"
#include "game/shop/MapPointers.h"
#include "libs/base/Event.h"
#include "libs/base/OrderedMap.h"

namespace data {
struct MapTemplate;
struct PriceContainer;
}  // namespace data
namespace payloads {
struct Map;
struct RKMapCommand;
struct RKUpdateExpandRequestTimeCommand;
struct RKUpdateExpandUpgradeTimeCommand;
}  // namespace payloads

namespace shop {

struct MapData;

// The player's record of a map, and the map's template. Neither is null. The record is valid until the next
// sync.
struct MapWrapper {
  Map* map;
  const MapTemplate* mapTemplate;
};

// The layout of a shop: which sectors belong to it, and how it grows. It keeps the records of the last sync
// and rebuilds the grid from them.
class IShopBuilderManager {
 public:
  using Records = OrderedMap<std::string, MapItemPtr>;  // by id
  virtual ~IShopBuilderManager() = default;

  Event<> onChangeMapData;                               // after each sync
  Event<const ExtensionRegionPtr&> onAddShopRegion;      // the region has joined the shop
  Event<> onUpdExtendedRegions;                          // an expansion began or ended
  Event<const ExtensionRegionPtr&> onUpdExtendedRegion;  // the player has paid to skip the remaining time

  virtual std::string GetMapName() const = 0;
  // The map that is shown now; empty before the first sync.
  virtual std::optional<MapWrapper> currentMapData() = 0;
  // The template of the current map. Raises an error if there is no map yet.
  const MapTemplate& mapTemplate() {
    std::optional<MapWrapper> data = currentMapData();
    if (!data) throw InvalidOperationError("There is no map yet");
    return *data->mapTemplate;
  }
  virtual Records& mapItems() = 0;
  virtual Records& wallItems() = 0;
  virtual int32_t currentMapItemLimit() const = 0;
  virtual int32_t shopAreaItemsCount() const = 0;

  virtual void Sync(MapData data) = 0;
  // Takes over an outpost's map; the surfaces stay as they were.
  virtual void SyncOutpost(MapData data) = 0;
  virtual void RecalculateLogicGrid() = 0;
  // Limits the camera to the sectors that are open or being built.
  virtual void ChangeDynamicBounds() = 0;

  // ---- expansion
  virtual ItemsListViewModel<ExtensionRegionPtr>& extensionGrid() = 0;  // all sectors
  virtual ExtensionRegionPtr currentExtensionInProgress() = 0;          // or null
  virtual bool isCurrentExtensionInComplete() = 0;

  // The steps of an expansion, in this order.
  virtual void ExpandMapSoft(ExtensionRegionPtr area) = 0;  // pays and begins the work
  virtual bool ExpandMapHard(ExtensionRegionPtr area) = 0;  // or buys the expansion at once
  virtual bool ExpandMapSkip(ExtensionRegionPtr area, const PriceContainer& price) = 0;  // false: not paid
  virtual void ExpandMapComplete(ExtensionRegionPtr area, bool hardExpand) = 0;          // ends the work
  virtual void UpdateExpandRegion(ExtensionRegionPtr area) = 0;                          // opens the sector

  virtual void UpdateExpandTime(const RKUpdateExpandUpgradeTimeCommand& command) = 0;
  virtual void UpdateExpandTime(const RKUpdateExpandRequestTimeCommand& command) = 0;
};

}  // namespace shop
