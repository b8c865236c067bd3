#pragma once

#include <vector>

#include "game/goals/quests/Quest.h"

namespace quests_gui {

// Sorts quests for display.
struct QuestsSortingHelper {
  static int32_t GetSortingGroupOrderForQuestType(const Quest& quest);
  // Complete quests come first. The others are sorted by kind, and within a kind the newest comes first. All
  // quests of the story stay together, and all quests of the battle pass.
  static void SortForWindow(std::vector<QuestPtr>& quests);
  // Complete quests come first, then the newest.
  static void SortForSideBar(std::vector<QuestPtr>& quests);
};

}  // namespace quests_gui
