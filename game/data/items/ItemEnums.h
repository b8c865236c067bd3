#pragma once

#include "libs/base/Enums.h"

namespace data {

ENUM(CraftableTypes, int32_t, Item = 0, Reagent)

// A booster is a loot box.
ENUM(MiscType, int32_t, consumable = 0, booster, booster_key)

// The effects of consumables.
ENUM(ConsumableType, int32_t, none = 0, free_skip_run, repair_gear, spawn_skill, gain_exp, heal_character,
     gain_perk, gain_perk_slot, deactivate_hazzards)

}  // namespace data
