#pragma once

#include "libs/base/Enums.h"

// RKCustomerData knows these by shorter names.
namespace payloads {

ENUM(CustomerType, int32_t, unknown = 0, buyer, seller, quest, gambler, king)

ENUM(CustomerGroup, int32_t, unknown = 0, visitor, special)

// What the player does with a customer, or the customer by himself. `roll_energy` is small talk.
ENUM(CustomerActionType, int32_t, unknown = 0, buy_item, sell_item, surcharge, discount, roll_energy,
     change_item, choose_item, cancel, pay_more, pay_less, spend_stamina, leave, gambling, try_renew_stamina)

// The bonuses that the server rolls in advance.
ENUM(CustomerThrowsType, int32_t, free_surcharge = 0, free_suggest, bonus_discount, bonus_pay_more,
     discount_sell_price)

// Why a deal brings more or less, and of what.
ENUM(CustomerModSource, int32_t, surcharge = 0, discount, furniture, gambler, pay_less, pay_more,
     extra_town_defence, bp_talents)
ENUM(CustomerModType, int32_t, energy = 0, exp)

// What a customer has spent his stamina on.
ENUM(CustomerRollType, int32_t, unexpected = 0, decor, showcase)

}  // namespace payloads
