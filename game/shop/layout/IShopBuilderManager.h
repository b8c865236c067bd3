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

// The server's record of a map, which is valid until the next sync, and the map's template. Neither pointer
// is null.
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

  Event<> onChangeMapData;                               // after each Sync
  Event<const ExtensionRegionPtr&> onAddShopRegion;      // the sector now belongs to the shop
  Event<> onUpdExtendedRegions;                          // an expansion began or ended
  Event<const ExtensionRegionPtr&> onUpdExtendedRegion;  // the player has paid to finish the sector at once

  virtual std::string GetMapName() const = 0;
  // The map of this shop, or nothing before the first call of Sync.
  virtual std::optional<MapWrapper> currentMapData() = 0;
  // The template of this shop's map. Throws an error before the first call of Sync.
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
  // Like Sync, but keeps the present floors and walls.
  virtual void SyncOutpost(MapData data) = 0;
  virtual void RecalculateLogicGrid() = 0;
  // Limits the camera to the sectors that are open or being built.
  virtual void ChangeDynamicBounds() = 0;

  // ---- expansion
  virtual ItemsListViewModel<ExtensionRegionPtr>& extensionGrid() = 0;  // all sectors
  // The sector that is being built, or is built but not open yet; or null.
  virtual ExtensionRegionPtr currentExtensionInProgress() = 0;
  // Whether a sector is built but not open yet.
  virtual bool isCurrentExtensionInComplete() = 0;

  // Takes the price and begins to build the sector.
  virtual void ExpandMapSoft(ExtensionRegionPtr area) = 0;
  // Builds the sector at once, for its `instant_price`. False if the player can't pay or it is already built.
  virtual bool ExpandMapHard(ExtensionRegionPtr area) = 0;
  // Finishes a sector that is being built. False if the player can't pay.
  virtual bool ExpandMapSkip(ExtensionRegionPtr area, const PriceContainer& price) = 0;
  // Tells the server that the player opens the finished sector. `hardExpand` must be true after ExpandMapHard
  // or ExpandMapSkip, which have told the server already.
  virtual void ExpandMapComplete(ExtensionRegionPtr area, bool hardExpand) = 0;
  // Opens the sector. Call it after ExpandMapComplete.
  virtual void UpdateExpandRegion(ExtensionRegionPtr area) = 0;

  virtual void UpdateExpandTime(const RKUpdateExpandUpgradeTimeCommand& command) = 0;
  virtual void UpdateExpandTime(const RKUpdateExpandRequestTimeCommand& command) = 0;
};

}  // namespace shop
