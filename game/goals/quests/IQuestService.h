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

// Keeps the quests that the server has sent. After a quest was claimed and its rewards were shown, the client
// asks the server to mark the quest as completed. A reconnect removes all quests without raising events.
class IQuestService {
 public:
  virtual ~IQuestService() = default;

  // Raised for each new quest, but not for the quests that the server sends when the client connects.
  Event<const QuestPtr&> onQuestActivated;
  Event<const QuestPtr&> onQuestProgressChanged;  // not raised while all objectives are met
  Event<const QuestPtr&> onQuestStatusChanged;    // all of the quest's objectives are now met
  // Raised when the player or the server has cancelled the quest, or when its time was over. GetQuest no
  // longer returns this quest.
  Event<const QuestPtr&> onQuestCanceled;
  Event<const std::string&> onQuestCompleted;  // the server has marked the quest as completed

  virtual std::vector<QuestPtr> GetQuests() const = 0;
  // Null if the player doesn't currently have the quest.
  virtual QuestPtr GetQuest(std::string_view ident) const = 0;
  // The first bounty quest that can be claimed, or null.
  virtual QuestPtr GetCompletedBountyQuest() const = 0;
  // Whether all of the quest's objectives are met, or the server has marked the quest as completed.
  virtual bool IsQuestCompleted(std::string_view ident) const = 0;
  // Whether the server has marked the quest as completed. This happens after the player has received the
  // quest's rewards.
  virtual bool IsQuestAlreadyHasBeenCompletedAndClaimed(std::string_view ident) const = 0;
  virtual bool HasQuestWithTag(std::string_view tag) const = 0;

  // Claims the quest; its rewards are shown from the next frame on. Returns false if the quest can't be
  // claimed: `errorContext` has the reason, or is empty if the quest is unknown or already claimed.
  virtual bool TryCompleteQuest(std::string_view ident, QuestCompletionError& errorContext) = 0;
  virtual void CancelQuest(std::string_view ident) = 0;
  // Asks the server to accept the player's deal with the quest's customer. The player must have paid already;
  // if the server refuses, he gets his payment back. `onAnswer` gets true if the server has accepted.
  virtual void SendQuestDeal(const std::string& questIdent, const QuestDealWrapper& deal,
                             Delegate<bool> onAnswer) = 0;

  virtual void CheckServerQuestObjectives(std::string_view ident) = 0;
  // Stores a value for the quest with the key `stashKey`: at once in Quest::stash, and on the server.
  virtual void SetCustomQuestStash(const std::string& questIdent, const std::string& stashKey,
                                   int64_t value) = 0;
};

}  // namespace goals
