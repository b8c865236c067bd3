/*
 * Decides whether a quest's rewards can be claimed now, and turns a refusal into a log entry or a
 * warning for the player. CanHandleQuestCompletion checks the objectives first and then the
 * rewards through CanHandleQuestReward. Both put the reason for a refusal into errorContext, which
 * ShowWarning reads.
 */
#include "game/goals/quests/QuestCompletionHandlerHelper.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/container/LazyInjection.h"
#include "game/goals/quests/IQuestService.h"
#include "game/inventory/IStashLimitService.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "gui/core/GUITriggers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace goals {

bool QuestCompletionHandlerHelper::NeedToSendCompletionFlag(const Quest& quest) {
  using enum QuestObjective::Type;
  constexpr QuestObjective::Type confirmed[] = {total_prestige, inv_item_count_less_than,
                                                inv_item_count_more_than, town_building_min_level,
                                                town_defence_finish};
  // One of the listed objectives is enough, but quests that claim themselves or were already
  // claimed are left out.
  return !LazyInjection<IQuestService>()->IsQuestAlreadyHasBeenCompletedAndClaimed(quest.ident()) &&
         !quest.claimsItself() &&
         std::ranges::any_of(confirmed, [&](QuestObjective::Type type) { return quest.FindObjective(type); });
}

bool QuestCompletionHandlerHelper::CanHandleQuestCompletion(const Quest& quest,
                                                            QuestCompletionError& errorContext) {
  errorContext.reset();
  if (!quest.completed()) errorContext = {CompletionErrorType::QuestObjectivesNotCompleted};
  // all_of stops at the first reward without room, so errorContext keeps the numbers of that
  // reward; a further check would reset them.
  return quest.completed() && std::ranges::all_of(quest.rewards(), [&](const Reward& reward) {
           return CanHandleQuestReward(reward, errorContext);
         });
}

bool QuestCompletionHandlerHelper::CanHandleQuestReward(const Reward& reward,
                                                        QuestCompletionError& errorContext) {
  errorContext.reset();
  // Rewards other than items need no free place, and is_overlimit lets an item go beyond the
  // limit.
  if (reward.type != RewardType::inv_item || reward.is_overlimit) return true;
  int32_t freePlaces = LazyInjection<inventory::IStashLimitService<InventoryItemTemplate>>()->overallLimit() -
                       LazyInjection<inventory::IInventoryManager>()->GetItemsCount();
  // With a limit of 100 and 98 goods there are 2 free places: a reward of 2 fits, one of 3 is
  // refused with 2 and 3 in the error.
  if (freePlaces < reward.count)
    errorContext = {CompletionErrorType::NotEnoughCapacityInInventory, freePlaces, reward.count};
  return !errorContext;
}

void QuestCompletionHandlerHelper::ShowWarning(const QuestCompletionError& errorContext) {
  // TryCompleteQuest leaves the error empty when it can't find the quest.
  if (!errorContext) return CustomLog::LogError("Quest not found");
  switch (errorContext->errorType) {
    case CompletionErrorType::QuestObjectivesNotCompleted:
      return CustomLog::LogError("Quest objectives not already completed");
    case CompletionErrorType::NotEnoughCapacityInInventory:
      return LazyInjection<IRKCommandDispatcher>()->DispatchCommand(
          gui::ShowWarningTrigger::Of(gui::WarningCode::inventory_is_full));
  }
  CustomLog::LogError(Format("Unhandled warning type {0}", errorContext->errorType));
}

}  // namespace goals
