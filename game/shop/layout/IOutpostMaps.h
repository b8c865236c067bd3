#pragma once

#include <string>

#include "game/shop/MapPointers.h"

namespace shop {

struct MapData;

// The outposts' manager, as the router of the maps sees it. Everything else of an outpost's shop is a service
// of the outpost's container, under the same interface as in the player's shop.
class IOutpostMaps {
 public:
  virtual ~IOutpostMaps() = default;
  virtual void SetOutpostMapData(const std::string& outpostName, MapData mapData) = 0;
  // Adds furniture to an outpost that isn't open: it stands there at the next visit.
  virtual void AddFurniture(const std::string& outpostName, const MapItem& item) = 0;
};

}  // namespace shop
