/*
 * Keeps two lists: the quests fit for the side bar, and a chart of at most MaxTopChartCount for
 * the cards. Quest and battle pass events change the lists, then Update lifts the prioritised
 * quests into the chart and raises onUpdated, at which the presenter redraws. Both lists are
 * emptied before a connection and rebuilt once the sync is ready. The longer list supplies the
 * replacement when a quest leaves the chart.
 */
#include "gui/quests/bar/QuestsSideBarService.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "game/goals/quests/IQuestService.h"
#include "game/goals/quests/display/IQuestActivityPendingService.h"
#include "game/rewards/IBattlePassManager.h"
#include "gui/quests/list/QuestsSortingHelper.h"

namespace quests_gui {

namespace {

size_t Erase(std::vector<QuestPtr>& quests, const std::string& ident) {
  return std::erase_if(quests, [&](const QuestPtr& quest) { return quest->ident() == ident; });
}

}  // namespace

QuestsSideBarService::QuestsSideBarService(IQuestService& questService, IRKCommandDispatcher& dispatcher,
                                           rewards::IBattlePassManager& battlePassManager,
                                           IQuestActivityPendingService& questActivityPendingService)
    : _questService(questService),
      _battlePassManager(battlePassManager),
      _questActivityPendingService(questActivityPendingService) {
  questService.onQuestActivated.Add(this, &QuestsSideBarService::OnQuestActivated);
  questService.onQuestCompleted.Add(this, &QuestsSideBarService::RemoveQuest);
  questService.onQuestCanceled.Add(this, &QuestsSideBarService::OnQuestCanceled);
  questService.onQuestStatusChanged.Add(this, &QuestsSideBarService::OnQuestStatusChanged);
  questService.onQuestProgressChanged.Add(this, &QuestsSideBarService::OnQuestProgressChanged);
  battlePassManager.battlePassChanged.AddListener(
      this, [this](const auto&) { OnBattlePassChanged(); }, TavrekEventListenerStrategy::Persistent);
  dispatcher.onPreConnect.Add(this, &QuestsSideBarService::Clear);
  dispatcher.onSyncReady.Add(this, &QuestsSideBarService::Rebuild);
  // If the sync was complete before this service was created, onSyncReady may already have passed,
  // so the lists are built here.
  if (dispatcher.syncComplete()) Rebuild();
}

// Raises no event, so the cards stay on screen until the next redraw, although GetTopQuests is
// already empty.
void QuestsSideBarService::Clear() {
  _sideBarQuests.clear();
  _topChart.clear();
}

void QuestsSideBarService::Rebuild() {
  Clear();
  for (const QuestPtr& quest : _questService.GetQuests())
    if (quest->showInSidebar() && (quest->questType() != QuestType::battlePassMain || IsPassDayOpen()))
      _sideBarQuests.push_back(quest);
  QuestsSortingHelper::SortForSideBar(_sideBarQuests);
  _topChart = _sideBarQuests;
  _topChart.resize(std::min(_topChart.size(), MaxTopChartCount));
  Update();
  onSyncUpdated.Raise();
}

// ---- changes of quests

void QuestsSideBarService::OnQuestActivated(const QuestPtr& quest) {
  if (!quest->showInSidebar()) return;
  _questActivityPendingService.HandleActivateQuest(*quest);
  AddToChart(quest);
  Erase(_sideBarQuests, quest->ident());
  _sideBarQuests.push_back(quest);
  Update();
}

void QuestsSideBarService::OnQuestStatusChanged(const QuestPtr& quest) {
  if (!quest->showInSidebar()) return;
  // A status change is enough to bring a quest into the chart; one that is already there may only
  // need a new place.
  if (IsInChart(quest))
    QuestsSortingHelper::SortForSideBar(_topChart);
  else
    AddToChart(quest);
  Update();
}

void QuestsSideBarService::OnQuestProgressChanged(const QuestPtr& quest) {
  // Progress redraws the card but leaves the order as it is.
  if (IsInChart(quest)) onUpdated.Shoot();
}

void QuestsSideBarService::OnQuestCanceled(const QuestPtr& quest) { RemoveQuest(quest->ident()); }

void QuestsSideBarService::OnBattlePassChanged() {
  auto day = std::ranges::find(_sideBarQuests, QuestType::battlePassMain, &Quest::questType);
  if (_battlePassManager.DayRewardsClaimed() && day != _sideBarQuests.end())
    RemoveQuest(QuestPtr(*day)->ident());
  else
    Update();
}

void QuestsSideBarService::RemoveQuest(const std::string& ident) {
  Erase(_sideBarQuests, ident);
  // A quest that wasn't shown leaves no gap, so no redraw is needed. Otherwise the best quest not
  // yet in the chart fills the place.
  if (Erase(_topChart, ident) == 0) return;
  QuestsSortingHelper::SortForSideBar(_sideBarQuests);
  auto next = std::ranges::find_if(_sideBarQuests, [&](const QuestPtr& quest) { return !IsInChart(quest); });
  if (next != _sideBarQuests.end()) AddToChart(*next);
  Update();
}

// ---- the shown quests

bool QuestsSideBarService::IsInChart(const QuestPtr& quest) const {
  return std::ranges::count(_topChart, quest->ident(), &Quest::ident) > 0;
}

bool QuestsSideBarService::IsPassDayOpen() const {
  return _battlePassManager.currentDay() && !_battlePassManager.DayRewardsClaimed();
}

// The quest may already be there, because two events are raised for a quest that is complete when it begins.
void QuestsSideBarService::AddToChart(const QuestPtr& quest) {
  // Erasing first prevents a double entry and frees the quest's own place. Adding D to a full [A,
  // B, C] drops C, the last one, before D is sorted in.
  Erase(_topChart, quest->ident());
  if (_topChart.size() == MaxTopChartCount) _topChart.pop_back();
  _topChart.push_back(quest);
  QuestsSortingHelper::SortForSideBar(_topChart);
}

void QuestsSideBarService::MoveToTop(const QuestPtr& quest) {
  Erase(_topChart, quest->ident());
  if (_topChart.size() == MaxTopChartCount) _topChart.pop_back();
  _topChart.insert(_topChart.begin(), quest);
}

void QuestsSideBarService::Update() {
  // The last loop wins the top. From [A, B, C], with a bounty G, an open pass day D and an
  // unfinished story quest S, the chart becomes [G, A, B], then [D, G, A], then [S, D, G]. The
  // loops run over the longer list, so they also bring in quests that weren't in the chart.
  for (const QuestPtr& quest : _sideBarQuests)
    if (quest->questType() == QuestType::bountyBoard) MoveToTop(quest);
  for (const QuestPtr& quest : _sideBarQuests)
    if (quest->questType() == QuestType::battlePassMain && IsPassDayOpen()) MoveToTop(quest);
  for (const QuestPtr& quest : _sideBarQuests)
    if (quest->questType() == QuestType::story && !quest->completed()) MoveToTop(quest);
  onUpdated.Shoot();
}

}  // namespace quests_gui
