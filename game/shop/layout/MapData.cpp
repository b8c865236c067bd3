/*
 * Divides a sync among its maps, so that each map can be stored and handed on separately.
 */
#include "game/shop/layout/MapData.h"

namespace shop {

OrderedMap<std::string, MapData> MapData::Split(const RKMapCommand& command) {
  // The listed maps share this one copy, which stays alive as long as a share points to it, even
  // after the command is gone.
  auto surfaces = std::make_shared<const OrderedMap<std::string, SurfaceItem>>(command.surfaces);
  OrderedMap<std::string, MapData> shares;
  for (const auto& [mapId, map] : command.maps)
    shares.Set(mapId, {.maps = {{mapId, map}}, .surfaces = surfaces});

  auto shareOf = [&](const MapItem& item) -> MapData& {
    bool isListed = item.placement && command.maps.Contains(item.placement->map_id);
    return shares[isListed ? std::string_view(item.placement->map_id) : ShopMapID];
  };
  for (const auto& [id, item] : command.map_items)
    shareOf(item).map_items.Set(id, std::make_shared<MapItem>(item));
  for (const auto& [id, item] : command.wall_items)
    shareOf(item).wall_items.Set(id, std::make_shared<MapItem>(item));
  return shares;
}

}  // namespace shop
