#pragma once

#include <vector>

#include "game/goals/quests/Quest.h"

namespace quests_gui {

// Sorts quests for display.
struct QuestsSortingHelper {
  static int32_t GetSortingGroupOrderForQuestType(const Quest& quest);
  // Complete quests come first. Quests with the same status are sorted by type, then by their latest
  // progress. Then all story quests move up to the first of them, and the battle pass's tasks to the quest
  // for its current day.
  static void SortForWindow(std::vector<QuestPtr>& quests);
  // Complete quests come first, then those with the latest progress.
  static void SortForSideBar(std::vector<QuestPtr>& quests);
};

}  // namespace quests_gui
