#pragma once

#include "libs/base/Enums.h"

namespace inventory {

// What the player may sort a list by.
ENUM(SubSortFunc, int32_t, none = 0, recent, quantity, type, tier, rarity, soft_price)

}  // namespace inventory
