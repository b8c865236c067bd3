#pragma once

#include <string>

#include "libs/base/Records.h"

namespace data {

// The value that a requirement checks.
ENUM(RequirementType, int32_t, unknown = 0, player_level, building_level, worker_level, dungeon_level,
     bp_status_open, bp_status_closed, bp_level, quest_status_complete, bp_opened_with_tier,
     bp_max_opened_tier, bp_opened_with_subtype, bp_opened_with_type_n_tier, has_hero_class,
     quest_status_inactive, building_available, guild_creations, guild_renames, counter,
     quest_status_not_active, in_guild, quest_status_active, resource_fullness, resource_limit, marker,
     segments, quest_tags)

// How the value is compared with the goal.
ENUM(RequirementActions, int32_t, None = -1, GreaterOrEqual = 1, Greater, LessOrEqual, Less, Equal, NotEqual)

// A condition for getting or doing something. Example: the level (`type`) of the forge (`item`) must be at
// least (`action`) 3 (`goal`).
struct Requirement {
  RequirementType type = RequirementType::unknown;
  int32_t goal = 0;
  std::string action;  // ">=", ">", "<=", "<", "==" or "!="; empty is "=="
  std::string item;
  FIELDS(type, goal, action, item)

  // `action` as an enumeration value; None if it is invalid.
  RequirementActions actionType() const;
  // Whether `value` meets the condition.
  bool Compare(int64_t value) const;
  std::string ToString() const;
};

}  // namespace data
