#pragma once

#include <vector>

#include "game/goals/quests/Quest.h"

namespace quests_gui {

// Sorts quests for display.
struct QuestsSortingHelper {
  static int32_t GetSortingGroupOrderForQuestType(const Quest& quest);
  // Complete quests come first. Quests with the same status are sorted by type, and quests of the same type
  // by their last progress, the latest first. After that, all story quests are moved to the first story
  // quest, and all tasks of the battle pass are moved to the quest for its current day.
  static void SortForWindow(std::vector<QuestPtr>& quests);
  // Complete quests come first. Quests with the same status are sorted by their last progress, the latest
  // first.
  static void SortForSideBar(std::vector<QuestPtr>& quests);
};

}  // namespace quests_gui
