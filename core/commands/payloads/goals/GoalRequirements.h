#pragma once

#include <string>
#include <vector>

#include "core/commands/payloads/quests/QuestObjective.h"

namespace payloads {

// The target of a goal, and the player's progress when the goal was made.
struct GoalRequirements {
  int32_t goalCount = 0, currentProgress = 0;
};

struct QuestObjectiveGaolRequirements : GoalRequirements {
  QuestObjective questObjective;
};

struct CraftItemGoalRequirements : GoalRequirements {
  OrderedMap<std::string, std::vector<std::string>> inventoryItemRawFilter;
};

}  // namespace payloads
