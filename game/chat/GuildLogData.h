#pragma once

#include <string>

#include "core/commands/payloads/social/GuildEnums.h"
#include "game/data/Rarity.h"
#include "libs/base/Namespaces.h"

namespace chat {

ENUM(GuildLogType, int32_t, invest = 0, craft, building_levelup, join, rank, rename, goal, help_map_item,
     help_map_extend, milestone, guild_kick, guild_leave, help_outpost_map_item, player_inactivity)

// An event in the guild's log. Each type of event sets only the fields that it needs.
struct GuildLogData {
  GuildLogType type = GuildLogType::invest;  // may be a number that the enumeration doesn't have
  std::string building_ident, invest_count, invest_sum;
  std::string item_ident;  // a product or a piece of furniture
  Rarity rarity = Rarity::common;
  std::string new_level;
  int64_t user_id = 0;  // the member whom the event concerns
  Rank rank = Rank::leader;
  std::string guild_name, milestone_id;
  std::string objective_nickname, objective_level, objective_rank;  // the member who was removed
};

}  // namespace chat
