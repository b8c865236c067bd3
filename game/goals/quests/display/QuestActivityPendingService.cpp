/*
 * Collects quest changes from the quest service's events and keeps them until a view removes them.
 * Status and progress events share one handler, which stores a snapshot and then announces it; new
 * quests arrive by a direct call instead. Cancelling a quest clears it from both collections.
 */
#include "game/goals/quests/display/QuestActivityPendingService.h"

#include <algorithm>

#include "game/goals/quests/IQuestService.h"

namespace goals {

QuestActivityPendingService::QuestActivityPendingService(IQuestService& questService) {
  questService.onQuestCanceled.Add(this, &QuestActivityPendingService::OnQuestCanceled);
  questService.onQuestStatusChanged.Add(this, &QuestActivityPendingService::OnQuestChanged);
  questService.onQuestProgressChanged.Add(this, &QuestActivityPendingService::OnQuestChanged);
}

std::optional<QuestInfo> QuestActivityPendingService::TakeOneQuestInChanged(
    const std::function<bool(const QuestInfo&)>& predicate) const {
  for (const auto& [ident, info] : _changedQuests)
    if (predicate(info)) return info;
  return std::nullopt;
}

void QuestActivityPendingService::HandleActivateQuest(const Quest& quest) {
  // The count check keeps each ident in the list once, even if the same quest is activated again.
  if (quest.showInSidebar() && std::ranges::count(_activatedQuests, quest.ident()) == 0)
    _activatedQuests.push_back(quest.ident());
}

void QuestActivityPendingService::OnQuestChanged(const QuestPtr& quest) {
  if (quest->showInSidebar() || quest->questType() != QuestType::battlePass) return;
  QuestInfo info(*quest);
  // Stored before the event is raised, so that a listener can already find the quest through
  // TakeOneQuestInChanged.
  _changedQuests.Set(info.ident, info);
  onPopupQuestUpdate.Raise(info);
}

void QuestActivityPendingService::OnQuestCanceled(const QuestPtr& quest) {
  RemoveQuestFromChanged(quest->ident());
  RemoveQuestFromActivated(quest->ident());
}

}  // namespace goals
