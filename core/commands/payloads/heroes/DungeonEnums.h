#pragma once

#include "libs/base/Enums.h"

namespace payloads {

// A run is offered by the server, in progress, or finished.
ENUM(DungeonRunStatus, int32_t, pending = 0, in_battle, finished)

// The steps of a dungeon run's log.
ENUM(LogTypes, int32_t, character_to_check = 0, stat_check, reagent_reward, add_rewards, spend_stamina,
     hazard_flow, wait_for_seconds, throw_luck, add_bonus_rewards, increase_reagents, throw_bonus_from_hazard,
     consumable_bonus_from_hazard, spawn_skill, skip_check, character_break_gear)

}  // namespace payloads
