#pragma once

#include "game/shop/building/BuildingRecords.h"

namespace shop {

// Cuts the cells that aren't 0 into a few rectangles for each zone of six by six, which one picture of the
// skin covers. Rectangles may overlap; there they show the same.
std::vector<SurfaceItemOnGrid> TileFloor(const Grid<int32_t>& inside, const SurfaceKitTemplate& skin);

}  // namespace shop
