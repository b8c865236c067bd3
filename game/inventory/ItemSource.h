#pragma once

#include "libs/base/Enums.h"

namespace inventory {

// Why the player's items or showcases have changed. `Inventory`: an item was put on a showcase or taken off
// it. `Bought`: the player has bought or sold an item, or paid with it.
ENUM(ItemSource, int32_t, Sync = 0, Craft, Inventory, Bought, Reward, HeroGear, Used, Offer)

// Who put an item on a showcase or took it off: the player (`manual`) or the game.
ENUM(ItemStockContext, int32_t, manual = 0, inventory)

}  // namespace inventory
