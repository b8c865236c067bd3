#pragma once

#include "game/economy/prices/IPriceService.h"

// Both answer as IPriceService does, and tell the player if he can't pay.
namespace economy {

// With a warning of what the first price is paid in. No prices cost nothing.
IPriceService::Refund PayOrWarn(IPriceService::Prices prices);
// In the error window.
IPriceService::Refund PayOrShowError(const PriceContainer& price);

}  // namespace economy
