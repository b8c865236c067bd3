#pragma once

#include "libs/base/Enums.h"

namespace inventory {

// Why a stack has changed. `Inventory`: a piece was put on a showcase or taken off it. `Bought`: the player
// has bought or sold it, or paid with it.
ENUM(ItemSource, int32_t, Sync = 0, Craft, Inventory, Bought, Reward, HeroGear, Used, Offer)

// Whether the player put a good on display himself, or the showcases followed the inventory.
ENUM(ItemStockContext, int32_t, manual = 0, inventory)

}  // namespace inventory
