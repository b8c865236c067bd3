#pragma once

#include "game/economy/prices/IPriceService.h"

// These functions pay with IPriceService, and show a message if the player can't pay. They return the result
// of IPriceService::TryPay.
namespace economy {

// Shows a warning that names the resource of the first price. An empty list is free.
IPriceService::Refund PayOrWarn(IPriceService::Prices prices);
// Shows the error window instead of a warning.
IPriceService::Refund PayOrShowError(const PriceContainer& price);

}  // namespace economy
