/*
 * Fills the snapshot from a quest, taking its texts and rarity from the GUI helper and its
 * progress from the goals.
 */
#include "game/goals/quests/display/QuestInfo.h"

#include <tuple>

#include "game/goals/quests/Quest.h"
#include "game/goals/quests/display/QuestsGUIHelper.h"

namespace goals {

QuestInfo::QuestInfo(const Quest& quest)
    : ident(quest.ident()),
      questType(quest.questType()),
      title(QuestsGUIHelper::GetLocalizedTitle(quest)),
      isComplete(quest.completed()),
      rarity(QuestsGUIHelper::TryGetQuestIconRarity(quest)),
      clientData(quest.data().client) {
  if (const QuestObjective* first = quest.firstObjective()) objective = *first;
  // Counts objectives, not their steps: with two of three achieved, the progress is 2 of 3. A
  // quest of another type without a goal keeps 0 of 0.
  if (quest.type() == QuestData::Type::multi_task) {
    maxProgress = int32_t(quest.objectives().size());
    for (const auto& [name, goal] : quest.objectiveProgress()) currentProgress += goal->achieved();
  } else if (const IGoal* goal = quest.firstGoal()) {
    std::tie(currentProgress, maxProgress) = QuestsGUIHelper::ConvertToProgressBarProgress(*goal);
  }
}

}  // namespace goals
