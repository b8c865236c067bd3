#pragma once

#include "libs/base/Enums.h"

namespace payloads {

// Determines which kind of view displays an offer.
ENUM(OfferType, int32_t, base_pack = 0, special, doublePack, service, adv_pack, guild_pack, double_parent,
     double_child, subscribtion_pack, bp_premium, lootBox_pack)

ENUM(PromotionType, int32_t, first_buy = 0)

ENUM(SubscriptionType, int32_t, ads_premium = 0)

}  // namespace payloads
