#pragma once

#include "libs/base/Enums.h"

namespace data {

// The ways to pay for a purchase.
ENUM(DealType, int32_t, deal_soft = 0, deal_hard, deal_guildcoin, deal_consumable, deal_bp_talent_coin,
     deal_wagonstars)

}  // namespace data
