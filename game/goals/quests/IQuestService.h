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

// Keeps the quests that the server has given, and sees each through: it is claimed, its rewards are shown,
// and then the server completes it. A reconnect drops all of them without an event.
class IQuestService {
 public:
  virtual ~IQuestService() = default;

  Event<const QuestPtr&> onQuestActivated;        // not for those of a first sync
  Event<const QuestPtr&> onQuestProgressChanged;  // while the quest isn't complete
  Event<const QuestPtr&> onQuestStatusChanged;    // it has become complete
  Event<const QuestPtr&> onQuestCanceled;         // by the player, its time or the server; it is gone
  Event<const std::string&> onQuestCompleted;     // the server has said so

  virtual std::vector<QuestPtr> GetQuests() const = 0;
  // Null when the player doesn't have it now.
  virtual QuestPtr GetQuest(std::string_view ident) const = 0;
  // The first bounty quest that waits to be claimed, or null.
  virtual QuestPtr GetCompletedBountyQuest() const = 0;
  // The first is true for quests that are complete and for those that are over, the second only for those
  // that are over.
  virtual bool IsQuestCompleted(std::string_view ident) const = 0;
  virtual bool IsQuestAlreadyHasBeenCompletedAndClaimed(std::string_view ident) const = 0;
  virtual bool HasQuestWithTag(std::string_view tag) const = 0;

  // Claims the quest; its rewards come with the next frame. A quest that is unknown or already claimed is
  // refused without a reason.
  virtual bool TryCompleteQuest(std::string_view ident, QuestCompletionError& errorContext) = 0;
  virtual void CancelQuest(std::string_view ident) = 0;
  // The player has paid the quest's customer. The deal counts when the server agrees; otherwise the payment
  // is given back.
  virtual void SendQuestDeal(const std::string& questIdent, const QuestDealWrapper& deal,
                             Delegate<bool> onAnswer) = 0;

  virtual void CheckServerQuestObjectives(std::string_view ident) = 0;
  // Sets a value in the quest at once, and on the server.
  virtual void SetCustomQuestStash(const std::string& questIdent, const std::string& stashKey,
                                   int64_t value) = 0;
};

}  // namespace goals
