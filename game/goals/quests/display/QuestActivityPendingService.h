/*
 * Holds the pending changes in two separate collections: snapshots of changed quests by ident, and
 * the plain idents of new ones.
 */
#pragma once

#include <memory>

#include "game/goals/quests/display/IQuestActivityPendingService.h"

namespace goals {

class IQuestService;

class QuestActivityPendingService final : public IQuestActivityPendingService, public Tracked {
 public:
  explicit QuestActivityPendingService(IQuestService& questService);

  std::optional<QuestInfo> TakeOneQuestInChanged(
      const std::function<bool(const QuestInfo&)>& predicate) const override;
  void RemoveQuestFromChanged(const std::string& ident) override { _changedQuests.Remove(ident); }

  void HandleActivateQuest(const Quest& quest) override;
  // This is the live list, not a copy: adding or removing an ident invalidates iterators that a
  // caller holds while looping over it.
  const std::vector<std::string>& TakeAllActivatedQuests() const override { return _activatedQuests; }
  // Taken by value because a caller may pass an element of the list itself, which std::erase would
  // overwrite while still comparing with it.
  void RemoveQuestFromActivated(std::string ident) override { std::erase(_activatedQuests, ident); }

 private:
  void OnQuestChanged(const std::shared_ptr<Quest>& quest);
  void OnQuestCanceled(const std::shared_ptr<Quest>& quest);

  OrderedMap<std::string, QuestInfo> _changedQuests;
  std::vector<std::string> _activatedQuests;
};

}  // namespace goals
