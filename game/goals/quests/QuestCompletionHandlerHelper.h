#pragma once

#include <optional>

#include "libs/base/Enums.h"

namespace data {
struct Reward;
}

namespace goals {

class Quest;

ENUM(CompletionErrorType, int32_t, QuestObjectivesNotCompleted = 0, NotEnoughCapacityInInventory)

// Why a quest can't be claimed.
struct QuestCompletionErrorContext {
  CompletionErrorType errorType = CompletionErrorType::QuestObjectivesNotCompleted;
  int32_t freePlaces = 0, rewardCount = 0;  // set if there is no room for a reward
};
using QuestCompletionError = std::optional<QuestCompletionErrorContext>;

// Checks whether a quest can be claimed.
struct QuestCompletionHandlerHelper {
  // Whether the quest has objectives that may later no longer be met, so that the server must check it as
  // soon as it is complete.
  static bool NeedToSendCompletionFlag(const Quest& quest);

  static bool CanHandleQuestCompletion(const Quest& quest, QuestCompletionError& errorContext);
  // Checks only this reward, as if all free places were available for it.
  static bool CanHandleQuestReward(const Reward& reward, QuestCompletionError& errorContext);
  static void ShowWarning(const QuestCompletionError& errorContext);
};

}  // namespace goals
