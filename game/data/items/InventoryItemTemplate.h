#pragma once

#include <string>
#include <string_view>

#include "game/data/FloatContainer.h"
#include "game/data/Rarity.h"
#include "game/data/Stats.h"
#include "game/data/items/ClientData.h"
#include "game/data/items/CraftableProductTemplate.h"

namespace data {

// The energy that each way of haggling costs or gives.
struct EnergyStats {
  int32_t discount = 0, speedup = 0, suggest = 0, surcharge = 0, pay_less = 0, pay_more = 0, sell = 0;
  FIELDS(discount, speedup, suggest, surcharge, pay_less, pay_more, sell)
};

// The values of a good at one rarity.
struct InventoryItemParameters {
  int32_t breakdown_chance = 0;
  int32_t enchants = 0;
  EnergyStats energy;
  int32_t player_xp = 0;
  int32_t rarity_up_hard_price = 0;
  int32_t soft_price = 0;
  int32_t sockets = 0;
  int32_t hard_price = 0, hard_repair_price = 0;
  int32_t sell_supply = 0;
  OrderedMap<Stats, int32_t> stats;
  FIELDS(breakdown_chance, enchants, energy, player_xp, rarity_up_hard_price, soft_price, sockets, hard_price,
         hard_repair_price, sell_supply, stats)
};

// The probabilities of lucky results when the player haggles. Each needs its own talent.
struct ExtraChances {
  // The probability that asking for more money, or suggesting another good, costs no energy.
  FloatContainer free_surcharge, free_suggest;
  // The probability that a discount for a customer, or a higher price for a seller, gives double energy.
  FloatContainer bonus_discount, bonus_pay_more;
  FloatContainer discount_sell_price;
  FIELDS(free_surcharge, free_suggest, bonus_discount, bonus_pay_more, discount_sell_price)
};

// A good: crafted, sold in the shop, and worn by heroes.
struct InventoryItemTemplate : CraftableProductTemplate {
  ClientData client;
  ExtraChances extra_chances;
  int32_t tier = 0;
  OrderedMap<Rarity, InventoryItemParameters> rarity;
  std::string restrict_to_event;  // if not empty, visitors wear the good only during that event
  std::string template_;
  FIELDS_AFTER(CraftableProductTemplate, client, extra_chances, tier, rarity, restrict_to_event,
               Also("prefab", template_))

  int32_t sortTypeSubTypeValue = 0;
  void AfterRead();
};

namespace InventorySortHelper {
// The weight of a good in sorted lists: highest for weapons, then armour, then tools; 0 for unknown names.
int32_t GetStaticSortValue(std::string_view type, std::string_view subtype);
}  // namespace InventorySortHelper

}  // namespace data
