#pragma once

#include "libs/base/Enums.h"

namespace data {

// The kinds of furniture. A bucket stores a resource, a chest stores goods.
ENUM(ShopItemType, int32_t, counter = 0, showcase, chest, bucket, decor, exterior, carpet, interactive,
     outpost_counter)

// The special effect of a tap on a piece of furniture.
ENUM(CustomInteractionType, int32_t, none = 0, arcade, workbench)

// The parts of a shop that a surface kit, a new design, can cover.
ENUM(SurfaceItemType, int32_t, Floor = 0, Wall, Window, Section)

ENUM(WallItemType, int32_t, Window = 0, Decor, Section, Wall_mount)

}  // namespace data
