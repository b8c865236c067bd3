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
  int32_t freePlaces = 0, rewardCount = 0;  // of the reward that doesn't fit
};
using QuestCompletionError = std::optional<QuestCompletionErrorContext>;

// What stands between a complete quest and its rewards.
struct QuestCompletionHandlerHelper {
  // It has an objective that may be lost again, so the server must look at it now.
  static bool NeedToSendCompletionFlag(const Quest& quest);

  static bool CanHandleQuestCompletion(const Quest& quest, QuestCompletionError& errorContext);
  // Each reward may have all free places for itself.
  static bool CanHandleQuestReward(const Reward& reward, QuestCompletionError& errorContext);
  static void ShowWarning(const QuestCompletionError& errorContext);
};

}  // namespace goals
