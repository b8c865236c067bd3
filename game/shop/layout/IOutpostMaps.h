#pragma once

#include <string>

#include "libs/base/Namespaces.h"

namespace shop {

struct MapData;

// The outposts' manager, as the router of the maps sees it. Everything else of an outpost's shop is a service
// of the outpost's container, under the same interface as in the player's shop.
class IOutpostMaps {
 public:
  virtual ~IOutpostMaps() = default;
  virtual void SetOutpostMapData(const std::string& outpostName, MapData mapData) = 0;
};

}  // namespace shop
