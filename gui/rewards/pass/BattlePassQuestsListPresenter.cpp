/*
 * Turns the quests of the current day into view models and shows them in a carousel. Each Refresh
 * rebuilds the whole list from the manager and the quest service, so no progress is kept here
 * between calls. Without a current day the list is empty and the title counts 0/0.
 */
#include "gui/rewards/pass/BattlePassQuestsListPresenter.h"

#include <algorithm>

#include "game/goals/quests/IQuestService.h"
#include "libs/logging/CustomLog.h"

namespace rewards_gui {

void BattlePassQuestsListPresenter::Bind(const Ref<BattlePassQuestsListWidget>& widget) {
  _widget = widget;
  // Finished and open tasks use different prefabs, and each prefab's SetModel rejects the other
  // kind, so this choice must agree with isCompleted.
  _tasks.templateOf = [](const BattlePassTaskViewModel& task) {
    return task.isCompleted ? BattlePassTaskDoneItem::LoadPath : BattlePassTaskItem::LoadPath;
  };
  _tasks.Init(widget->carouselView);
  Refresh();
}

void BattlePassQuestsListPresenter::Refresh() {
  std::vector<BattlePassTaskViewModel> tasks;
  if (const BattlePassDay* today = _battlePassManager.currentDay())
    for (const auto& [ident, meta] : today->quests_meta)
      if (auto task = TaskOf(meta)) tasks.push_back(std::move(*task));
  // False sorts before true, which puts open tasks first. The stable sort keeps the order of
  // quests_meta within both groups.
  std::ranges::stable_sort(tasks, {}, &BattlePassTaskViewModel::isCompleted);
  // Count before Show below, which takes the vector over.
  _widget->SetTittle(int32_t(std::ranges::count(tasks, true, &BattlePassTaskViewModel::isCompleted)),
                     int32_t(tasks.size()));
  _widget->BindTimer(_battlePassManager.dayTimer());
  _tasks.Show(std::move(tasks));
}

// Returns none for the day's main quest, which isn't a task. A task counts as complete if the player no
// longer has its quest.
std::optional<BattlePassTaskViewModel> BattlePassQuestsListPresenter::TaskOf(
    const BattlePassQuestData& meta) const {
  goals::QuestPtr open =
      _questService.IsQuestCompleted(meta.ident) ? nullptr : _questService.GetQuest(meta.ident);
  const QuestObjective* objective = meta.objectives.empty() ? nullptr : &meta.objectives.front();
  // The objective of the live quest replaces the one from the pass data, which serves only quests
  // that are no longer open.
  if (open) objective = open->firstObjective();
  if (!objective) CustomLog::LogError("Objective from quest: " + meta.ident + " is null!");
  if (!objective || IsBattlePassMainObjective(objective->type)) return std::nullopt;
  if (!open) return BattlePassTaskViewModel{true, nullptr, *objective, meta.client};
  // A row has one progress bar, so it gets the first entry of the progress.
  return BattlePassTaskViewModel{false, open->objectiveProgress().begin()->value, *objective,
                                 open->data().client};
}

}  // namespace rewards_gui
