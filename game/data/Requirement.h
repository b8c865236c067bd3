#pragma once

#include <string>

#include "libs/base/Records.h"

namespace data {

// What a requirement looks at.
ENUM(RequirementType, int32_t, unknown = 0, player_level, building_level, worker_level, dungeon_level,
     bp_status_open, bp_status_closed, bp_level, quest_status_complete, bp_opened_with_tier,
     bp_max_opened_tier, bp_opened_with_subtype, bp_opened_with_type_n_tier, has_hero_class,
     quest_status_inactive, building_available, guild_creations, guild_renames, counter,
     quest_status_not_active, in_guild, quest_status_active, resource_fullness, resource_limit, marker,
     segments, quest_tags)

// How it compares with the goal.
ENUM(RequirementActions, int32_t, None = -1, GreaterOrEqual = 1, Greater, LessOrEqual, Less, Equal, NotEqual)

// Something that must be so before the player may have or do a thing: `item`, seen as `type`, compared with
// `goal`.
struct Requirement {
  RequirementType type = RequirementType::unknown;
  int32_t goal = 0;
  std::string action;  // ">=", ">", "<=", "<", "==" or "!="; empty is "=="
  std::string item;
  FIELDS(type, goal, action, item)

  // `action` as a value; None when it is no comparison.
  RequirementActions actionType() const;
  // Whether `value` compares with the goal as the action says.
  bool Compare(int64_t value) const;
  std::string ToString() const;
};

}  // namespace data
