#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "game/goals/quests/display/QuestInfo.h"
#include "libs/base/Event.h"

namespace goals {

// Remembers changes of quests until the shop's screen can show them: new quests for the side bar, and
// progress in the battle pass's quests for a popup. Whoever shows a change must then remove it here. A
// reconnect doesn't remove changes.
class IQuestActivityPendingService {
 public:
  virtual ~IQuestActivityPendingService() = default;

  Event<const QuestInfo&> onPopupQuestUpdate;
  // Returns the first quest with new progress for which `predicate` is true, without removing it.
  virtual std::optional<QuestInfo> TakeOneQuestInChanged(
      const std::function<bool(const QuestInfo&)>& predicate) const = 0;
  virtual void RemoveQuestFromChanged(const std::string& ident) = 0;

  virtual void HandleActivateQuest(const Quest& quest) = 0;
  // The idents of all new quests. The call doesn't remove them.
  virtual const std::vector<std::string>& TakeAllActivatedQuests() const = 0;
  virtual void RemoveQuestFromActivated(std::string ident) = 0;
};

}  // namespace goals
