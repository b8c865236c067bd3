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

// Keeps the quests that the server has sent. When a claimed quest's rewards were shown, the client asks the
// server to complete the quest. A reconnect removes all quests without raising events.
class IQuestService {
 public:
  virtual ~IQuestService() = default;

  Event<const QuestPtr&> onQuestActivated;        // not raised for quests that the server sends at a connect
  Event<const QuestPtr&> onQuestProgressChanged;  // not raised while all objectives are met
  Event<const QuestPtr&> onQuestStatusChanged;    // all objectives are now met
  // The player or the server has cancelled the quest, or its time was over. It is already removed.
  Event<const QuestPtr&> onQuestCanceled;
  Event<const std::string&> onQuestCompleted;  // the server has marked the quest as completed

  virtual std::vector<QuestPtr> GetQuests() const = 0;
  // Null if the player doesn't currently have the quest.
  virtual QuestPtr GetQuest(std::string_view ident) const = 0;
  // The first bounty quest that can be claimed, or null.
  virtual QuestPtr GetCompletedBountyQuest() const = 0;
  // Whether all objectives are met, or the server has marked the quest as completed.
  virtual bool IsQuestCompleted(std::string_view ident) const = 0;
  // Whether the server has marked the quest as completed. The player already has the rewards then.
  virtual bool IsQuestAlreadyHasBeenCompletedAndClaimed(std::string_view ident) const = 0;
  virtual bool HasQuestWithTag(std::string_view tag) const = 0;

  // Claims the quest; its rewards are shown from the next frame on. If this fails, `errorContext` has the
  // reason, or is empty if the quest is unknown or already claimed.
  virtual bool TryCompleteQuest(std::string_view ident, QuestCompletionError& errorContext) = 0;
  virtual void CancelQuest(std::string_view ident) = 0;
  // Asks the server to accept the player's deal with the quest's customer. The player must have paid already;
  // if the server refuses, he gets his payment back. `onAnswer` gets true if the server has accepted.
  virtual void SendQuestDeal(const std::string& questIdent, const QuestDealWrapper& deal,
                             Delegate<bool> onAnswer) = 0;

  virtual void CheckServerQuestObjectives(std::string_view ident) = 0;
  // Sets a value in Quest::stash at once, and on the server.
  virtual void SetCustomQuestStash(const std::string& questIdent, const std::string& stashKey,
                                   int64_t value) = 0;
};

}  // namespace goals
