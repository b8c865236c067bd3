/*
 * Orders quest lists in place by composite keys in stable sorts, so quests with equal keys keep
 * the order they came in. The window's order needs a second pass, because a sort by completion
 * first splits quests that belong together.
 */
#include "gui/quests/list/QuestsSortingHelper.h"

#include <algorithm>
#include <tuple>

namespace quests_gui {

namespace {

// Moves all quests of the two types to the place of the first quest that has the type `leader`.
void Gather(std::vector<QuestPtr>& quests, QuestType leader, QuestType follower) {
  // With story, common, story and the leader story, the index is 0. The partition gives common,
  // story, story, and the rotation then story, story, common.
  auto index = std::ranges::find(quests, leader, &Quest::questType) - quests.begin();
  if (index == std::ssize(quests)) return;
  auto block = std::ranges::stable_partition(
      quests, [&](QuestType type) { return type != leader && type != follower; }, &Quest::questType);
  // Followers ahead of the leader make the index too large: in battlePass, story, battlePassMain
  // it is 2, but the block starts at 1 after the partition. The minimum keeps the range given to
  // rotate valid.
  std::rotate(std::min(quests.begin() + index, block.begin()), block.begin(), block.end());
}

}  // namespace

int32_t QuestsSortingHelper::GetSortingGroupOrderForQuestType(const Quest& quest) {
  switch (quest.questType()) {
    case QuestType::story:
      return 1;
    case QuestType::battlePassMain:
      return 2;
    case QuestType::battlePass:
      return 3;
    case QuestType::bountyBoard:
      return 4;
    default:
      return 5;
  }
}

void QuestsSortingHelper::SortForWindow(std::vector<QuestPtr>& quests) {
  std::ranges::stable_sort(quests, {}, [](const QuestPtr& quest) {
    // False sorts before true, so the negation puts complete quests first, and the minus sign puts
    // the latest time first.
    return std::tuple(!quest->completed(), GetSortingGroupOrderForQuestType(*quest),
                      -quest->lastUpdateTime());
  });
  Gather(quests, QuestType::story, QuestType::story);
  Gather(quests, QuestType::battlePassMain, QuestType::battlePass);
}

void QuestsSortingHelper::SortForSideBar(std::vector<QuestPtr>& quests) {
  std::ranges::stable_sort(quests, {}, [](const QuestPtr& quest) {
    return std::pair(!quest->completed(), -quest->lastUpdateTime());
  });
}

}  // namespace quests_gui
