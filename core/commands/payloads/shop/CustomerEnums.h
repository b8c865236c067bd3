#pragma once

#include "libs/base/Enums.h"

// RKCustomerData has shorter names for these types, such as `Action`.
namespace payloads {

ENUM(CustomerType, int32_t, unknown = 0, buyer, seller, quest, gambler, king)

ENUM(CustomerGroup, int32_t, unknown = 0, visitor, special)

// What the player does with a customer, or what the customer does himself. `roll_energy`: small talk.
ENUM(CustomerActionType, int32_t, unknown = 0, buy_item, sell_item, surcharge, discount, roll_energy,
     change_item, choose_item, cancel, pay_more, pay_less, spend_stamina, leave, gambling, try_renew_stamina)

// Advantages that talents may give the player in a deal. The server draws a random number for each when a
// customer arrives.
ENUM(CustomerThrowsType, int32_t, free_surcharge = 0, free_suggest, bonus_discount, bonus_pay_more,
     discount_sell_price)

// What changes the price of a deal, or the energy and experience for it.
ENUM(CustomerModSource, int32_t, surcharge = 0, discount, furniture, gambler, pay_less, pay_more,
     extra_town_defence, bp_talents)
ENUM(CustomerModType, int32_t, energy = 0, exp)

// The kind of furniture for which a customer has spent stamina.
ENUM(CustomerRollType, int32_t, unexpected = 0, decor, showcase)

}  // namespace payloads
