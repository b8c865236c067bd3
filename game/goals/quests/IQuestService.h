#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "game/goals/quests/Quest.h"
#include "game/goals/quests/QuestCompletionHandlerHelper.h"

namespace payloads {
class QuestDealWrapper;
}

namespace goals {

// Keeps the quests that the server has sent. After a quest was claimed, its rewards are shown, and then the
// server is asked to complete it. A reconnect removes all quests without raising events.
class IQuestService {
 public:
  virtual ~IQuestService() = default;

  Event<const QuestPtr&> onQuestActivated;        // not raised for quests that are sent at a connect
  Event<const QuestPtr&> onQuestProgressChanged;  // raised while the quest isn't complete
  Event<const QuestPtr&> onQuestStatusChanged;    // the quest has become complete
  // The quest was cancelled by the player, by the server or because its time was over. It is already removed.
  Event<const QuestPtr&> onQuestCanceled;
  Event<const std::string&> onQuestCompleted;  // the server has completed the quest

  virtual std::vector<QuestPtr> GetQuests() const = 0;
  // Null if the player doesn't currently have the quest.
  virtual QuestPtr GetQuest(std::string_view ident) const = 0;
  // The first bounty quest that can be claimed, or null.
  virtual QuestPtr GetCompletedBountyQuest() const = 0;
  // Whether all objectives are met, or the server has completed the quest.
  virtual bool IsQuestCompleted(std::string_view ident) const = 0;
  // Whether the server has completed the quest.
  virtual bool IsQuestAlreadyHasBeenCompletedAndClaimed(std::string_view ident) const = 0;
  virtual bool HasQuestWithTag(std::string_view tag) const = 0;

  // Claims the quest; its rewards are shown from the next frame on. If the quest is unknown or already
  // claimed, this returns false and `errorContext` is empty.
  virtual bool TryCompleteQuest(std::string_view ident, QuestCompletionError& errorContext) = 0;
  virtual void CancelQuest(std::string_view ident) = 0;
  // Must be called when the player has paid the quest's customer. The deal is completed when the server has
  // agreed. If it refuses, the price is given back. `onAnswer` gets true if it has agreed.
  virtual void SendQuestDeal(const std::string& questIdent, const QuestDealWrapper& deal,
                             Delegate<bool> onAnswer) = 0;

  virtual void CheckServerQuestObjectives(std::string_view ident) = 0;
  // Sets a value in the quest's stash, here and on the server.
  virtual void SetCustomQuestStash(const std::string& questIdent, const std::string& stashKey,
                                   int64_t value) = 0;
};

}  // namespace goals
