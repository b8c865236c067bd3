#pragma once

#include <vector>

#include "core/events/TavrekEventWrapper.h"
#include "game/goals/quests/Quest.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace goals {
class IQuestActivityPendingService;
class IQuestService;
}  // namespace goals
namespace rewards {
class IBattlePassManager;
}

namespace quests_gui {

// Chooses the three quests that the side bar shows. Quests of the story, the battle pass's day and the guild
// come first, then complete ones, then those with the latest progress.
class QuestsSideBarService final : public Tracked {
 public:
  static constexpr size_t MaxTopChartCount = 3;
  QuestsSideBarService(IQuestService& questService, IRKCommandDispatcher& dispatcher,
                       rewards::IBattlePassManager& battlePassManager,
                       IQuestActivityPendingService& questActivityPendingService);

  TavrekEventWrapper<> onUpdated;
  Event<> onSyncUpdated;
  const std::vector<QuestPtr>& GetTopQuests() const { return _topChart; }

 private:
  void Rebuild();
  void Clear();
  void OnQuestActivated(const QuestPtr& quest);
  void OnQuestStatusChanged(const QuestPtr& quest);
  void OnQuestProgressChanged(const QuestPtr& quest);
  void OnQuestCanceled(const QuestPtr& quest);
  void OnBattlePassChanged();
  void RemoveQuest(const std::string& ident);

  bool IsInChart(const QuestPtr& quest) const;
  bool IsPassDayOpen() const;
  void AddToChart(const QuestPtr& quest);
  void MoveToTop(const QuestPtr& quest);
  // Moves the quests of the story, the battle pass and the guild to the top, and raises onUpdated.
  void Update();

  IQuestService& _questService;
  rewards::IBattlePassManager& _battlePassManager;
  IQuestActivityPendingService& _questActivityPendingService;
  std::vector<QuestPtr> _sideBarQuests, _topChart;
};

}  // namespace quests_gui
