#pragma once

#include "game/economy/prices/IPriceService.h"

// Paying for something in the shop. Both answer as IPriceService does, and tell the player if he can't.
namespace shop {

// With a warning of what the first price is paid in. No prices cost nothing.
economy::IPriceService::Refund PayOrWarn(economy::IPriceService::Prices prices);
// In the error window.
economy::IPriceService::Refund PayOrShowError(const PriceContainer& price);

}  // namespace shop
