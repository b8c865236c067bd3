#pragma once

#include "libs/base/Enums.h"

namespace data {

// The targets of a skill or a consumable.
FLAG_ENUM(SkillScope, int32_t, Empty = 0, Character = 1, Team = 2, Run = 4, Hazard = 8, all_characters = 16)

ENUM(SkillFunc, int32_t, modify_stat = 0, modify_duration, modify_rest_duration, modify_reagent_drop,
     modify_break_gear_modifier, modify_final_reagent_drop, deactivate_hazzards)

ENUM(SkillConditionFunc, int32_t, has_gear = 0)

ENUM(PerkType, int32_t, hazard_destroy = 0, hazard_activate)

// What a buff applies to.
ENUM(ModTargetType, int32_t, inv_item = 0, blueprint, map_item, hero, dungeon, factory, worker, dungeon_room,
     champion, player, reagent_modifier, character_exp)

}  // namespace data
