#pragma once

#include "libs/base/Enums.h"

namespace shop {

// The kinds of objects on the grid. MapItemStorage uses their names as tags.
ENUM(MapItemType, int32_t, ShopItem = 0, Wall, Floor, Section, Entrance, WallItem, Window, Corner)

ENUM(AreaType, int32_t, Shop = 0, Internal, External, ExtensionRegion)

// Which of the four cells diagonally next to a corner lie inside the shop: `Up` is the cell at (+1, +1),
// `Left` at (-1, +1). `None` is always set.
FLAG_ENUM(DirectionType, int32_t, None = 1, Up = 2, Down = 4, Left = 8, Right = 16)

}  // namespace shop
