/*
 * Reports the quests and the current battle pass. RecordOf starts with the quest's own data and
 * brings the open objectives up to date from their live goals. Without a current pass, the battle
 * pass message is still added, but empty.
 */
#include "demo/saving/PlayerStateReport.h"
#include "game/goals/quests/IQuestService.h"
#include "game/rewards/IBattlePassManager.h"

namespace saving {
namespace {

using Type = QuestObjective::Type;

// The quest's record, with the progress that doesn't follow from the rest of the player's state.
QuestData RecordOf(const goals::Quest& quest) {
  QuestData record = quest.data();
  bool isConfirmed =
      quest.completed() && goals::QuestCompletionHandlerHelper::NeedToSendCompletionFlag(quest);
  for (QuestObjective& objective : record.objectives) {
    const std::shared_ptr<goals::IGoal>* goal = quest.objectiveProgress().Find(objective.ident);
    // An objective that has no live goal or is already completed keeps its stored values.
    if (!goal || objective.completed) continue;
    if (objective.local || objective.type == Type::start_session ||
        objective.type == Type::collect_battle_pass_point)
      objective.counter = (*goal)->currentProgress();
    // A deal with a customer counts as completed once its own goal is achieved. Other objectives
    // also need isConfirmed, so in a half-finished quest only the achieved deals are marked.
    bool isDeal = objective.type == Type::customer_buy_item || objective.type == Type::customer_sell_item;
    objective.completed = (isDeal || isConfirmed) && (*goal)->achieved();
  }
  return record;
}

}  // namespace

void ReportQuests(PlayerStateReport& report) {
  RKGameSyncQuestCommand quests;
  for (const goals::QuestPtr& quest : report.Get<goals::IQuestService>().GetQuests())
    quests.quests.Set(quest->ident(), RecordOf(*quest));
  report.Add(quests);

  RKSyncBattlePassCommand passes;
  if (rewards::BattlePassPtr pass = report.Get<rewards::IBattlePassManager>().current())
    passes.data.Set(std::to_string(pass->id), *pass);
  report.Add(passes);
}

}  // namespace saving
