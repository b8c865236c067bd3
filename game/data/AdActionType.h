#pragma once

#include "libs/base/Enums.h"

namespace data {

// The kinds of rewards for watching an ad.
ENUM(AdActionType, int32_t, rarity_up = 0, skip_map_item_upgrade, skip_map_extend_upgrade,
     skip_character_recovery, skip_dungeon_run_duration, mock_empty_action, home_screen, guild_help,
     free_repair, up_level_up_reward, outpost_skip, increase_run_game_offline_reward)

}  // namespace data
