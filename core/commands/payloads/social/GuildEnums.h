#pragma once

#include "libs/base/Enums.h"

namespace payloads {

// A lower number is a higher rank.
ENUM(Rank, int32_t, leader = 0, officer, member)

// Whether everybody may join the guild.
ENUM(GuildType, int32_t, public_ = 0, private_)

// What a member wants help with.
ENUM(HelpRequestType, int32_t, map_item = 0, map_extend, outpost_map_item)

ENUM(BountyType, int32_t, unknown = 0, craft_item, dungeon_run_win, discount_tier, surcharge_tier,
     collect_reagent)
ENUM(BountyTaskDifficulty, int32_t, easy = 0, medium, hard)

// The type of the values in a ranking.
ENUM(LadderValueType, int32_t, Long = 0, Double)

}  // namespace payloads
