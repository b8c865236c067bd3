#pragma once

#include "game/economy/prices/IPriceService.h"

// Both return what IPriceService returns, and tell the player if he can't pay.
namespace economy {

// Warns that the player lacks what the first price is paid in. An empty list costs nothing.
IPriceService::Refund PayOrWarn(IPriceService::Prices prices);
// Shows the error window instead of a warning.
IPriceService::Refund PayOrShowError(const PriceContainer& price);

}  // namespace economy
