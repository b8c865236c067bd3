#pragma once

#include "libs/base/Enums.h"

namespace data {

// The parts of the game that are unlocked one by one.
ENUM(FeatureType, int32_t, unknown = 0, heroes, city, dungeons, decor, expand, windows, item_destroy,
     item_lock, adv_trade, surface, design, move_map_item, buy_craft_slots, buy_run_slots, buy_hero_slots,
     showcase, bucket, auto_select_party, main_tutorial_completed, guild, chat, buy_customisation, skip_craft,
     show_clan_house, map_item_cancel_placement, push_notification, carpet, town_defence_tutorial_completed,
     stock_map_item, news, perk_reroll, dismiss_hero, perk_choose, lootbox, hero_card, daily_bonus, runner,
     global_map, navigation, guild_chat, runner_navigation, runner_fast_travel, runner_boss, achievement,
     runner_remove_hero, hero_info_arrows, runner_hero_selection, hero_list_simple_sorting, feature1)

}  // namespace data
