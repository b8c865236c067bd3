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
  // For NotEnoughCapacityInInventory: the number of free places, and of goods in the reward.
  int32_t freePlaces = 0, rewardCount = 0;
};
using QuestCompletionError = std::optional<QuestCompletionErrorContext>;

// Checks whether a quest can be claimed.
struct QuestCompletionHandlerHelper {
  // Whether the client must ask the server to check the quest's objectives as soon as the quest is complete.
  static bool NeedToSendCompletionFlag(const Quest& quest);

  static bool CanHandleQuestCompletion(const Quest& quest, QuestCompletionError& errorContext);
  // Whether there is room for this reward, without the quest's other rewards.
  static bool CanHandleQuestReward(const Reward& reward, QuestCompletionError& errorContext);
  static void ShowWarning(const QuestCompletionError& errorContext);
};

}  // namespace goals
