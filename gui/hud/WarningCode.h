/*
 * Names the warnings and chooses one when the player can't pay. There are two ways in: a resource
 * type gives a WarningCode, and a deal type gives the name of a code as a string. Both switches
 * end in a default that means "no warning", so callers have to handle `none` or an empty string.
 */
#pragma once

#include "game/data/DealType.h"
#include "game/data/ResourceType.h"
#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace gui {

// The warnings that can appear over the windows. Misspelt names must stay, because the key of a warning's
// text usually contains the name.
ENUM(WarningCode, int32_t, none, furniture_max_limit, upgrade_not_fit, surface_equiped,
     map_item_limit_reached, furniture_min_limit_reached, upgrade_already_run, inventory_is_full,
     inventory_is_full_multicrafted, not_enough_currencies, not_enough_soft, not_enough_hard,
     not_enough_energy, not_enough_scroll, not_enough_guildcoin, not_enough_bp_talent_coin,
     not_enough_golden_scroll, not_enough_res_outpost, not_enough_vip_coin, already_done_discount,
     already_done_surcharge, already_done, no_required_item, not_enough_items, low_level_crafter, roomLock,
     fullTeam, low_char_power, low_char_level, already_has_champion_in_team, empty_squad,
     not_ready_for_dungeon, unknown_buiding, building_req_lock, menu_locked, consumable_ended, report_sent,
     character_level_capped, worker_level_capped, character_max_level_reached, no_hero_slots,
     bounty_board_task_occupied, bounty_board_already_has_task, guild_name_empty, guild_name_short,
     guild_name_exist, officer_max_limit, guild_send_invite, auto_reject_on, auto_reject_off,
     guild_help_provided, guild_help_sended, logged_in_apple, logged_in_google, boot_camp_level_cap,
     boot_camp_locked, player_name_exist, user_id_copied, workbench_cannot_use, no_boosters, prepare_reboot,
     no_free_repairs, hero_reached_max_lvl, battle_pass_day_not_completed, battle_pass_reward_not_available,
     battle_pass_future_reward, battle_pass_all_days_not_completed, max_reports_limit_exceeded,
     daily_bonus_day_not_come, no_wagon_stars, outpost_is_not_opened, outpost_counter_block,
     runner_has_no_rewards_yet, runner_boss_coming, character_already_selected, skip_ads_cooldawn,
     hero_is_in_runner)

// The warning that the player has too little of a resource. The result is `none` for materials.
constexpr WarningCode GetWarningForResource(ResourceType type) {
  // The table is written out because the names don't follow one pattern: `vipcoin` leads to
  // `not_enough_vip_coin`, with one more underscore. A new resource without a case here falls
  // through to `none`, and the compiler may not point that out because there is a default.
  switch (type) {
    case ResourceType::hard:
      return WarningCode::not_enough_hard;
    case ResourceType::soft:
      return WarningCode::not_enough_soft;
    case ResourceType::energy:
      return WarningCode::not_enough_energy;
    case ResourceType::scroll:
      return WarningCode::not_enough_scroll;
    case ResourceType::guildcoin:
      return WarningCode::not_enough_guildcoin;
    case ResourceType::bp_talent_coin:
      return WarningCode::not_enough_bp_talent_coin;
    case ResourceType::golden_scroll:
      return WarningCode::not_enough_golden_scroll;
    case ResourceType::vipcoin:
      return WarningCode::not_enough_vip_coin;
    // The four outpost resources share one warning, so the result doesn't tell which of them is
    // short.
    case ResourceType::res_outpost_1:
    case ResourceType::res_outpost_2:
    case ResourceType::res_outpost_3:
    case ResourceType::res_outpost_4:
      return WarningCode::not_enough_res_outpost;
    default:
      return WarningCode::none;
  }
}

// The name of the warning that the player can't pay for a deal of this type; empty if there is none.
inline std::string GetWarningForDeal(DealType type) {
  // The result is the name of an enumerator, so deal_soft gives "not_enough_soft". Renaming a code
  // therefore also changes the string that callers receive.
  switch (type) {
    case DealType::deal_soft:
      return NameOf(WarningCode::not_enough_soft);
    case DealType::deal_hard:
      return NameOf(WarningCode::not_enough_hard);
    // A consumable is an item and not a currency, so this case uses the warning about a missing
    // item.
    case DealType::deal_consumable:
      return NameOf(WarningCode::no_required_item);
    case DealType::deal_wagonstars:
      return NameOf(WarningCode::no_wagon_stars);
    // Other deal types give an empty string and not the name "none". A caller can test for it with
    // empty().
    default:
      return "";
  }
}

}  // namespace gui
