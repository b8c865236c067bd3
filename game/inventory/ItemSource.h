#pragma once

#include "libs/base/Enums.h"

namespace inventory {

// Why a stack has changed. `Inventory`: it went into a showcase or out of it. `Bought`: traded either way, or
// paid.
ENUM(ItemSource, int32_t, Sync = 0, Craft, Inventory, Bought, Reward, HeroGear, Used, Offer)

// Whether the player put a good on display himself, or the showcases followed the inventory.
ENUM(ItemStockContext, int32_t, manual = 0, inventory)

}  // namespace inventory
