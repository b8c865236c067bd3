#pragma once

#include "game/economy/prices/IPriceService.h"

// Functions that call IPriceService::TryPay, show a message if the player can't pay, and return TryPay's
// result.
namespace economy {

// If the player can't pay all prices, shows a warning that names the resource of the first price.
IPriceService::Refund PayOrWarn(IPriceService::Prices prices);
// If the player can't pay, shows an error window.
IPriceService::Refund PayOrShowError(const PriceContainer& price);

}  // namespace economy
