#pragma once

#include "libs/base/Enums.h"

namespace data {

// What a price or a reward can consist of.
ENUM(RewardType, int32_t, resource = 0, inv_item, unlock_blueprint, reagent, unlock_dungeon,
     champion_rank_exp, player_exp, advertisement, customisation_item, craft_slot, map_item, inv_misc,
     surface_kit, external_item, battle_pass_point, battle_pass_premium, battle_pass_day, hero, heroes_slots,
     champion_rank, battle_pass_complete, outpost_open, subscription)

}  // namespace data
