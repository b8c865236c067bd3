#pragma once

#include "game/economy/prices/IPriceService.h"

// Paying for something in the shop. Both say whether it was paid, and tell the player if not.
namespace shop {

// With a warning of what the first price is paid in. No prices cost nothing.
bool PayOrWarn(economy::IPriceService::Prices prices);
// In the error window.
bool PayOrShowError(const PriceContainer& price);

}  // namespace shop
