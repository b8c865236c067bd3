#pragma once

#include <memory>
#include <vector>

#include "libs/base/Namespaces.h"

namespace data {
struct MapItem;
}

// The types of pointers to a shop's furniture, wall items and sectors.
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

// The name of a shop's map. Maps with other names belong to outposts.
inline constexpr char ShopMapID[] = "default";

}  // namespace shop
