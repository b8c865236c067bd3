#pragma once

#include "libs/base/Enums.h"

namespace data {

// The kinds of furniture. Buckets store a resource, chests the goods.
ENUM(ShopItemType, int32_t, counter = 0, showcase, chest, bucket, decor, exterior, carpet, interactive,
     outpost_counter)

// The special effect of a tap on a piece of furniture.
ENUM(CustomInteractionType, int32_t, none = 0, arcade, workbench)

// What a surface kit covers.
ENUM(SurfaceItemType, int32_t, Floor = 0, Wall, Window, Section)

ENUM(WallItemType, int32_t, Window = 0, Decor, Section, Wall_mount)

}  // namespace data
