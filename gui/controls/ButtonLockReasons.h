#pragma once

#include "libs/base/Enums.h"
#include "libs/base/Namespaces.h"

namespace gui {

// Why a button is locked. A click on the button shows the warning with the reason's name as its code.
ENUM(ButtonLockReasons, int32_t, none, feature_lock, capacity_reached, no_slots, requirement_not_met,
     character_unavailable, craft_locked_tab, class_locked_tab, no_consumables, equip_lock,
     no_characters_to_heal, character_in_dungeon, not_enouh_champ_exp, temp_building_max_level,
     no_characters_to_gain_exp, loot_locked, guild_locked, no_account_locked, already_reported, no_changes,
     not_enough_currencies, guild_no_changes, guild_full, guild_exist_invite, guild_empty,
     kick_member_no_rights, cannot_edit, guild_join_type_lock, guild_join_level_lock, guild_join_member_lock,
     other_shop_lock, logged_in_apple, logged_in_google, buy_craft_slots_lock_until, city_lock_until,
     heroes_lock_until, design_lock_until, windows_lock_until, expand_lock_until, surface_lock_until,
     guild_lock_until, showcase_lock_until, decor_lock_until, carpets_lock_until, dungeon_empty_squad,
     dungeon_room_lock, channel_banned_lock, player_name_short, dungeon_unavailable_heroes,
     resource_missing_container, no_boosters_lock, no_keys, no_arcade_machines_on_map,
     showcase_slot_lock_until, town_defence_tutorial_completed, siege_character_unavailable,
     other_shop_profile_virsion_lock, map_item_stock_lock, furniture_upgrade_lock, furniture_move_lock,
     not_enough_soft_lock, upgrade_not_fit_lock, boot_camp_level_cap, perk_reroll_lock,
     max_reports_limit_exceeded, not_enough_energy_lock, not_enough_hard_lock, not_enough_resources,
     select_perk, perk_choose_lock, craft_more_items, perform_city_tasks, required_master_with_higher_level,
     not_enough_resources_for_building, must_complete_all_encounters, in_battle, not_in_battle,
     ability_not_ready, ad_not_available, ability_not_ready_hero_dead, ability_not_ready_hero_changing,
     guild_chat_lock_until, team_empty, character_unavailable_runner_game, low_level_crafter_lock_reason,
     map_locked)

}  // namespace gui
