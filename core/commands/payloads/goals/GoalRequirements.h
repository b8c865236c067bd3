#pragma once

#include <string>
#include <vector>

#include "core/commands/payloads/quests/QuestObjective.h"

namespace payloads {

// What a goal wants, and how far the player had come when that was said.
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
