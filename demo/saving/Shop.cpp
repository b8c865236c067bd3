#include "core/commands/payloads/shop/MapPayloads.h"
#include "demo/saving/PlayerStateReport.h"
#include "game/outposts/IOutpostsManager.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/layout/IShopBuilderManager.h"
#include "game/shop/outside/IShopExternalItemsManger.h"
#include "game/shop/walls/IShopSurfaceKitsModel.h"

namespace saving {

void ReportShop(PlayerStateReport& report) {
  auto& layout = report.Get<shop::IShopBuilderManager>();
  std::optional<shop::MapWrapper> shopMap = layout.currentMapData();
  if (!shopMap) return;

  RKMapCommand maps;
  maps.maps.Set(layout.GetMapName(), *shopMap->map);
  // Reports all furniture with its current level. A saved level that is no longer in the game's data is kept.
  for (const shop::MapItemOnGridPtr& item : report.Get<shop::IMapItemManager>().GetAllMapItems())
    if (item->wrapper) {
      auto& record = maps.map_items[item->id] = item->wrapper->mapItem();
      record.level = std::max(record.level, item->wrapper->currentLvl());
    }
  for (const auto& [id, record] : layout.wallItems()) maps.wall_items.Set(id, *record);
  // Adds the outposts' maps, and their furniture that is no longer in the data, which GetAllMapItems leaves
  // out.
  for (const outposts::OutpostState* outpost : report.Get<outposts::IOutpostsManager>().GetOutpostStates()) {
    for (const auto& [id, map] : outpost->mapData.maps) maps.maps.Set(id, map);
    for (const auto& [id, record] : outpost->mapData.map_items)
      if (!maps.map_items.Contains(id)) maps.map_items.Set(id, *record);
  }
  report.Add(maps);

  report.Add(
      RKSurfaceKitsCommand{.surface_kits = report.Get<shop::IShopSurfaceKitsModel>().kits().surface_kits});
  report.Add(
      RKGameSyncExternalItemsCommand{.data = report.Get<shop::IShopExternalItemsManger>().activeItems()});
}

}  // namespace saving
