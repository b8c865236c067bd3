#pragma once

#include <memory>

#include "core/commands/payloads/shop/MapPayloads.h"
#include "game/shop/MapPointers.h"

namespace shop {

// The part of a sync that belongs to one map. Copies share the records.
struct MapData {
  OrderedMap<std::string, Map> maps;
  OrderedMap<std::string, MapItemPtr> map_items, wall_items;
  std::shared_ptr<const OrderedMap<std::string, SurfaceItem>> surfaces;

  // Returns the parts by map. Stored things, and things on a map that the message doesn't list, belong to the
  // player's shop. If the shop isn't listed either, its part has no map.
  static OrderedMap<std::string, MapData> Split(const RKMapCommand& command);
};

using OutpostMapData = MapData;

}  // namespace shop
