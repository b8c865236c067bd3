#pragma once

#include "libs/base/Enums.h"

namespace payloads {

// The server's kinds of quests.
ENUM(QuestDataType, int32_t, unknown = 0, task, multi_task, bounty_board, tutorial, champ, crafter, story,
     hidden, worker, battle_pass)

// The kinds of quests that look different in windows and dialogs.
ENUM(QuestType, int32_t, common = 0, story, battlePassMain, battlePass, bountyBoard)

// What the player has to do for an objective.
ENUM(QuestObjectiveType, int32_t, unknown = 0, collect_resource, craft_item, scenario_ended, sell_item,
     buy_item, discount, change_item, surcharge, small_talk_win, reach_level, dungeon_run_win,
     customer_buy_item, customer_sell_item, placed_map_items, hire_hero, map_extend, total_prestige,
     invest_count, map_item_min_level, heroes_min_level_count, dungeons_check_pass, town_building_unlocked,
     inv_items_min_count, collect_reagent, inv_item_count_less_than, inv_item_count_more_than, discount_tier,
     surcharge_tier, guild_join, town_building_min_level, town_defence_finish, heroes_add_perk,
     bp_talent_node_level, craft_item_soft_price, dungeon_collect_character, start_session,
     collect_battle_pass_point, collect_battle_pass_day, sell_item_deal, runner_win_encounter,
     runner_win_boss, battle_pass_claimed_day)

constexpr bool IsBattlePassMainObjective(QuestObjectiveType type) {
  return type == QuestObjectiveType::collect_battle_pass_point ||
         type == QuestObjectiveType::collect_battle_pass_day;
}

}  // namespace payloads
