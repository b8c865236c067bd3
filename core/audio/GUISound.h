#pragma once

#include "libs/base/Enums.h"

namespace core {

// Sounds for AudioHelper, with their names in templates.
ENUM(GUISound, int32_t, none, click, click_locked, window_open, window_close, tooltip_show, click_dialogue,
     click_list, click_queue, click_widget, click_quest_claim, window_tab_switch, bubble_show,
     click_showcase_slot, money_add, money_sub, energy_diff, furniture_picked, furniture_upgrade_start,
     furniture_upgrade_end, store_expand_start, store_expand_end, window_rare_craft, window_char_levelup,
     window_reward, window_broken_item, click_repair_broken_item, click_carousel, click_adventure_start,
     char_equip, reward_section_appear, building_artisan, building_mechanic, building_scientist,
     building_tailor, building_metal, building_plastic, building_leather, building_chemical, lootbox_key_ding,
     lootbox_reward, tavrek_attack_3,
     // the shell game
     a_start_game, a_reward_preview, a_shuffle, a_pick_reward, a_pick_bomb, a_next_level,
     a_exit_without_rewards, a_exit_with_rewards, a_complete_game, a_pick_box, a_defuse, conveyor_active,
     // adventures
     adv_add_team_member, adv_difficulty_semaphore_check, adv_luck_check, adv_spend_stamina, adv_injury,
     adv_drop_spawned, adv_drop_despawned, adv_dungeon_check_show, adv_dungeon_map_show, wagon_near_shop_beep,
     wagon_near_shop_drive, abil_fail)

}  // namespace core
