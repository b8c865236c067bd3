#pragma once

#include <string>

#include "game/shop/MapPointers.h"

namespace shop {

struct MapData;

// The functions of the outposts' manager that MapItemsRouter uses.
class IOutpostMaps {
 public:
  virtual ~IOutpostMaps() = default;
  virtual void SetOutpostMapData(const std::string& outpostName, MapData mapData) = 0;
  // For an outpost that the player isn't visiting. He finds the furniture at his next visit.
  virtual void AddFurniture(const std::string& outpostName, const MapItem& item) = 0;
};

}  // namespace shop
