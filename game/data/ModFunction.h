#pragma once

#include "libs/base/Enums.h"

namespace data {

// The values that buffs and level-ups can change.
ENUM(ModFunction, int32_t, none = 0, buff_blueprint_duration = 1000, buff_blueprint_worker_exp_gain,
     buff_blueprint_multicraft, buff_blueprint_craft_probability_common,
     buff_blueprint_craft_probability_uncommon, buff_blueprint_craft_probability_rare,
     buff_blueprint_craft_probability_epic, buff_blueprint_craft_probability_legendary,
     buff_blueprint_energy_skip_price, buff_blueprint_supply_value, action_blueprint_craft_price = 1500,
     action_blueprint_worker_exp, action_blueprint_min_rarity_wgt, action_blueprint_multicraft_chance,
     action_blueprint_duration, action_blueprint_product_price, buff_item_soft_price, buff_item_breakdown,
     buff_item_player_xp, buff_item_surcharge, buff_item_discount, buff_item_suggest, buff_item_pay_less,
     buff_item_pay_more, buff_item_main_stat, buff_item_stamina, buff_item_luck, buff_item_free_repair_chance,
     buff_item_sell_energy, buff_item_sell_supply, action_add_skill, change_stats, action_change_stats,
     buff_class_stat_ranged, buff_class_stat_stealth, buff_class_stat_search, buff_class_stat_surv,
     buff_class_stat_melee, buff_class_stat_tech, buff_class_exp_gain, buff_class_stat_wits,
     buff_class_stat_combat, buff_class_stat_perception, buff_class_stat_luck, buff_class_stat_stamina,
     buff_upgrade_duration, buff_upgrade_price, action_open_room, open_room, action_reagent_modifier,
     change_reagent_modifier, action_dungeon_rest, buff_dungeon_reagent_modifier, buff_dungeon_rest,
     buff_player_heroes_max_level, buff_clan_capacity, buff_factory_productivity, buff_exp_gain,
     action_dungeon_duration, buff_energy_per_sale, buff_energy_per_use, buff_item_capacity,
     buff_player_exp_gain, action_dungeon_character_exp)

}  // namespace data
