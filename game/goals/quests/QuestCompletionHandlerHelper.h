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
  int32_t freePlaces = 0, rewardCount = 0;  // about the reward that doesn't fit
};
using QuestCompletionError = std::optional<QuestCompletionErrorContext>;

// Checks what stands between a complete quest and its rewards.
struct QuestCompletionHandlerHelper {
  // Whether an objective may become unmet again, so that the server must check the quest now.
  static bool NeedToSendCompletionFlag(const Quest& quest);

  static bool CanHandleQuestCompletion(const Quest& quest, QuestCompletionError& errorContext);
  // Each reward is checked by itself, as if it had all free places.
  static bool CanHandleQuestReward(const Reward& reward, QuestCompletionError& errorContext);
  static void ShowWarning(const QuestCompletionError& errorContext);
};

}  // namespace goals
