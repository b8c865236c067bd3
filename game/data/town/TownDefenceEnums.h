#pragma once

#include "libs/base/Enums.h"

namespace data {

// The kinds of defenders on a tower.
ENUM(TownDefenderCharacterType, int32_t, hero = 0, champion, town_character, worker, player, garrison)

ENUM(TownDefenceAbilityType, int32_t, none = 0, production_bonus, spike_field, damage_to_target, shooter,
     kamikaze, jumper, eject_hero)

}  // namespace data
