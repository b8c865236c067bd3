#pragma once

#include <vector>

#include "game/goals/quests/Quest.h"

namespace quests_gui {

// The orders in which quests are shown.
struct QuestsSortingHelper {
  static int32_t GetSortingGroupOrderForQuestType(const Quest& quest);
  // The complete ones first, then by kind, then the newest. Those of the story stand together, and so do
  // those of the battle pass.
  static void SortForWindow(std::vector<QuestPtr>& quests);
  // The complete ones first, then the newest.
  static void SortForSideBar(std::vector<QuestPtr>& quests);
};

}  // namespace quests_gui
