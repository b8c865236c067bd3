#pragma once

#include <memory>

#include "core/commands/payloads/shop/MapPayloads.h"
#include "game/shop/MapPointers.h"

namespace shop {

// What a sync says about one map. Copies of a MapData point to the same records.
struct MapData {
  OrderedMap<std::string, Map> maps;
  OrderedMap<std::string, MapItemPtr> map_items, wall_items;
  std::shared_ptr<const OrderedMap<std::string, SurfaceItem>> surfaces;

  // Returns a MapData for each map in the sync, by its name. The shop's also gets the items in storage, and
  // those on maps that the sync doesn't contain. If the sync lacks the shop's map, the shop's `maps` is
  // empty.
  static OrderedMap<std::string, MapData> Split(const RKMapCommand& command);
};

using OutpostMapData = MapData;

}  // namespace shop
