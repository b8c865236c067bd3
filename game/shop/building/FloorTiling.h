#pragma once

#include "game/shop/building/BuildingRecords.h"

namespace shop {

// Covers all cells that aren't 0 with floor: a few rectangles for each zone of 6 x 6 cells. The skin's
// picture is as large as a zone. Where rectangles overlap, they show the same part of the picture.
std::vector<SurfaceItemOnGrid> TileFloor(const Grid<int32_t>& inside, const SurfaceKitTemplate& skin);

}  // namespace shop
