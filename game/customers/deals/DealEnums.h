#pragma once

#include "libs/base/Enums.h"

namespace customers {

// What haggling has done to the price.
ENUM(PriceState, int32_t, default_ = 0, increased, reduced)

// Why an action at the counter isn't available.
ENUM(UnavailabilityReason, int32_t, Internal = 0, Energy, AlreadyDone, FeatureLock, InventoryIsFull,
     NotEnoughSoft, MissingItem)

}  // namespace customers
