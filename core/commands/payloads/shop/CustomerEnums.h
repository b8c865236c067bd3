#pragma once

#include "libs/base/Enums.h"

// RKCustomerData has shorter names for these types.
namespace payloads {

ENUM(CustomerType, int32_t, unknown = 0, buyer, seller, quest, gambler, king)

ENUM(CustomerGroup, int32_t, unknown = 0, visitor, special)

// What the player does with a customer, or what the customer does himself. `roll_energy` is small talk.
ENUM(CustomerActionType, int32_t, unknown = 0, buy_item, sell_item, surcharge, discount, roll_energy,
     change_item, choose_item, cancel, pay_more, pay_less, spend_stamina, leave, gambling, try_renew_stamina)

// Bonuses that the server has already rolled when the customer arrives.
ENUM(CustomerThrowsType, int32_t, free_surcharge = 0, free_suggest, bonus_discount, bonus_pay_more,
     discount_sell_price)

// Why the price of a deal, or the energy and experience for it, is changed.
ENUM(CustomerModSource, int32_t, surcharge = 0, discount, furniture, gambler, pay_less, pay_more,
     extra_town_defence, bp_talents)
ENUM(CustomerModType, int32_t, energy = 0, exp)

// What a customer has looked at, which cost him stamina.
ENUM(CustomerRollType, int32_t, unexpected = 0, decor, showcase)

}  // namespace payloads
