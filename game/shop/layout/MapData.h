#pragma once

#include <memory>

#include "core/commands/payloads/shop/MapPayloads.h"
#include "game/shop/MapPointers.h"

namespace shop {

// One map's share of a sync. Copies share the records.
struct MapData {
  OrderedMap<std::string, Map> maps;
  OrderedMap<std::string, MapItemPtr> map_items, wall_items;
  std::shared_ptr<const OrderedMap<std::string, SurfaceItem>> surfaces;

  // By map. What is stored, or stands on a map that the message doesn't list, belongs to the player's shop;
  // if that isn't listed either, its share has no map.
  static OrderedMap<std::string, MapData> Split(const RKMapCommand& command);
};

using OutpostMapData = MapData;

}  // namespace shop
