#pragma once

#include <memory>
#include <vector>

#include "libs/base/Namespaces.h"

namespace data {
struct MapItem;
}

// Pointers to a shop's objects, which the layout, the grid, the registry, the scene and the customers share.
namespace shop {

class MapItemWrapper;
struct ExtensionRegionData;
class MapItemOnGrid;
struct WallItemWrapper;

using MapItemPtr = std::shared_ptr<MapItem>;
using MapItemWrapperPtr = std::shared_ptr<MapItemWrapper>;
using MapItemOnGridPtr = std::shared_ptr<MapItemOnGrid>;
using WallItemWrapperPtr = std::shared_ptr<WallItemWrapper>;
using ExtensionRegionPtr = std::shared_ptr<ExtensionRegionData>;
using MapItemList = std::vector<MapItemOnGridPtr>;

// The map of the player's own shop; every other one is an outpost.
inline constexpr char ShopMapID[] = "default";

}  // namespace shop
