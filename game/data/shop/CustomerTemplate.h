#pragma once

#include <string>

#include "game/data/FloatContainer.h"
#include "game/data/library/LibraryEntry.h"

namespace data {

// How one kind of customer behaves and haggles.
struct CustomerTemplate : LibraryEntry {
  // Weights for what a customer asks for if he goes straight to the counter: a good that must be crafted
  // first, or one from the inventory.
  struct ItemPickWeights {
    int32_t bp_item_not_in_inv = 0, inv_item = 0;
    FIELDS(bp_item_not_in_inv, inv_item)
  };

  struct BehaviourConfig {
    int32_t direct_trade_wgt = 0, inspect_wgt = 0, leave_wgt = 0;
    int32_t stamina = 0;
    float item_choose_chance = 0;
    ItemPickWeights item_pick_wtg;
    FIELDS(direct_trade_wgt, inspect_wgt, leave_wgt, stamina, item_choose_chance, item_pick_wtg)
  };

  // The keys of a gambler's dialogs. Those that end in "first" are for his first visit.
  struct ClientData {
    std::string dialog_start, dialog_success, dialog_fail;
    std::string dialog_start_first, dialog_success_first, dialog_fail_first;
    FIELDS(dialog_start, dialog_success, dialog_fail, dialog_start_first, dialog_success_first,
           dialog_fail_first)
  };

  BehaviourConfig behaviour_config;
  ClientData client;
  FloatContainer small_talk_lose_mode, small_talk_success_prob, small_talk_win_mode;
  FloatContainer discount_price_mod, surcharge_price_mod, pay_more_price_mod, pay_less_price_mod;
  FloatContainer sell_price_mod;  // for goods that the customer sells
  FIELDS(behaviour_config, client, small_talk_lose_mode, small_talk_success_prob, small_talk_win_mode,
         discount_price_mod, surcharge_price_mod, pay_more_price_mod, pay_less_price_mod, sell_price_mod)
};

}  // namespace data
