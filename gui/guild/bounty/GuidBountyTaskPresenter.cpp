/*
 * Opens one task in a window and lets the player page through the free ones. ShowWindow subscribes
 * to the window and the board, then SetTask fills the window and stores the task's id, which
 * accepting, paging and board updates read back. OnNext calls SetTask again for a neighbouring
 * task, and Check closes the window when an update finds the shown task no longer alive.
 */
#include "gui/guild/bounty/GuidBountyTaskPresenter.h"

#include <algorithm>

#include "core/commands/time/IServerTimeModel.h"
#include "game/goals/quests/IQuestService.h"
#include "game/guild/bounty/IGuildBountyBoardManager.h"
#include "game/player/IUserInfoService.h"
#include "gui/guild/bounty/BountyWindows.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace guild_gui {

void GuidBountyTaskPresenter::ShowWindow(uint32_t taskId) {
  const BountyTaskPtr task = _board.GetTask(taskId);
  if (!task) return;
  _window = LoadWindow<GuidBountyTaskInfoWindow>();
  _window->onNext.Add(this, &GuidBountyTaskPresenter::OnNext);
  _window->onAccept.Add(this, [this] {
    _board.AcceptBountyTask(_currentTaskId);
    _window->Close();
  });
  _board.onTaskUpdated.AddListener(this, &GuidBountyTaskPresenter::Check);
  _board.onBoardUpdated.AddListener(this, [this](bool) { Check(_board.GetTask(_currentTaskId)); });
  _window->Show();
  SetTask(*task);
}

void GuidBountyTaskPresenter::SetTask(const GuildBountyTask& task) {
  _currentTaskId = task.id();
  _window->Init(task);
  // Zero stays for a free task or one without a quest, and replaces the progress of the task shown
  // before.
  _window->SetProgress(0, task.bountyQuestObjective().goal);
  const bool isFree = task.state() == BountyTaskState::FreeTask;
  // The shown task is itself in the list, so arrows need at least two.
  _window->SetScroll(isFree && AvailableTasks().size() >= 2);
  if (isFree) return _window->ShowDuration(task);

  _window->ShowTimer(task);
  const goals::QuestPtr quest = _quests.GetQuest(task.questId());
  if (const goals::IGoal* goal = quest ? quest->firstGoal() : nullptr)
    _window->SetProgress(goal->currentProgress(), goal->goal());
  else
    CustomLog::LogError(Format("No quest found for user task {0}", task.bountyTaskType()));
}

bool GuidBountyTaskPresenter::IsAlive(const GuildBountyTask& task) const {
  return task.IsAlive(_serverTime.GetTime(), _users.currentUserId());
}

std::vector<BountyTaskPtr> GuidBountyTaskPresenter::AvailableTasks() const {
  std::vector<BountyTaskPtr> tasks = _board.GetTasks();
  std::erase_if(tasks, [this](const BountyTaskPtr& task) { return task->userId() != 0 || !IsAlive(*task); });
  return tasks;
}

void GuidBountyTaskPresenter::OnNext(int shift) {
  const std::vector<BountyTaskPtr> tasks = AvailableTasks();
  if (tasks.empty()) return _window->Close();
  const auto count = std::ssize(tasks);
  const auto index = std::ranges::find(tasks, _currentTaskId, &GuildBountyTask::id) - tasks.begin();
  // With three tasks, a shift of -1 from index 0 gives (0 - 1 + 3) % 3 = 2, the last one. A task
  // that has left the list gets index 3, equal to count, and paging restarts at the first.
  SetTask(*tasks[index == count ? 0 : size_t((index + shift + count) % count)]);
}

void GuidBountyTaskPresenter::Check(const BountyTaskPtr& task) {
  if (_window && !_window->isClosing() && task && task->id() == _currentTaskId && !IsAlive(*task))
    _window->Close();
}

}  // namespace guild_gui
