#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "game/goals/quests/display/QuestInfo.h"
#include "libs/base/Event.h"

namespace goals {

// Changes of quests that wait until the shop's screen can show them: new quests for the side bar, and
// progress in the battle pass for its popup. The code that shows an entry must remove it. Entries are kept
// after a reconnect.
class IQuestActivityPendingService {
 public:
  virtual ~IQuestActivityPendingService() = default;

  Event<const QuestInfo&> onPopupQuestUpdate;
  // Returns the first entry for which `predicate` is true, without removing it.
  virtual std::optional<QuestInfo> TakeOneQuestInChanged(
      const std::function<bool(const QuestInfo&)>& predicate) const = 0;
  virtual void RemoveQuestFromChanged(const std::string& ident) = 0;

  virtual void HandleActivateQuest(const Quest& quest) = 0;
  // The idents of all new quests. This doesn't remove them.
  virtual const std::vector<std::string>& TakeAllActivatedQuests() const = 0;
  virtual void RemoveQuestFromActivated(std::string ident) = 0;
};

}  // namespace goals
