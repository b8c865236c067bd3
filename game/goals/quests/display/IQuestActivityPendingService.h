#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "game/goals/quests/display/QuestInfo.h"
#include "libs/base/Event.h"

namespace goals {

// News of quests that wait until the shop's screen can show them: new quests for the side bar, progress in
// the battle pass for its pop-up. The code that has shown an entry removes it; a reconnect removes none.
class IQuestActivityPendingService {
 public:
  virtual ~IQuestActivityPendingService() = default;

  Event<const QuestInfo&> onPopupQuestUpdate;
  // Returns the first entry that fits, without removing it.
  virtual std::optional<QuestInfo> TakeOneQuestInChanged(
      const std::function<bool(const QuestInfo&)>& predicate) const = 0;
  virtual void RemoveQuestFromChanged(const std::string& ident) = 0;

  virtual void HandleActivateQuest(const Quest& quest) = 0;
  // The service's own list of idents, each once.
  virtual const std::vector<std::string>& TakeAllActivatedQuests() const = 0;
  virtual void RemoveQuestFromActivated(std::string ident) = 0;
};

}  // namespace goals
