/*
 * Builds the board's list of cards and handles taps on them. ShowWindow sets up the carousel and
 * the subscriptions; after that an update of the board or of a task runs FullRefresh, which takes
 * a new list from RefreshData and shows it through Fill. RefreshData also sets _userHasTask, which
 * Fill reads, so it has to run before the cards are filled. A tap goes to OnBountyClick, which
 * claims a reward through TryClaim, shows a warning or opens the task's own window.
 * UpdateMileStone refreshes the guild's reward separately from the cards.
 */
#include "gui/guild/bounty/GuildBountyBoardPresenter.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/time/IServerTimeModel.h"
#include "game/goals/quests/IQuestService.h"
#include "game/guild/bounty/BountyBoardUtils.h"
#include "game/guild/bounty/IGuildBountyBoardManager.h"
#include "game/player/IUserInfoService.h"
#include "gui/core/GUITriggers.h"
#include "gui/guild/bounty/BountyBoardMilestonePresenter.h"
#include "gui/guild/bounty/BountyCards.h"
#include "gui/guild/bounty/BountyWindows.h"
#include "gui/guild/bounty/GuidBountyTaskPresenter.h"
#include "gui/widgets/animation/AnimationHelper.h"
#include "libs/logging/CustomLog.h"
#include "libs/utils/Collections.h"

namespace guild_gui {

GuildBountyBoardPresenter::GuildBountyBoardPresenter(IServerTimeModel& serverTime,
                                                     IGuildBountyBoardManager& board,
                                                     player::IUserInfoService& users,
                                                     goals::IQuestService& quests,
                                                     IRKCommandDispatcher& dispatcher)
    : _serverTime(serverTime),
      _board(board),
      _quests(quests),
      _dispatcher(dispatcher),
      _playerId(users.currentUserId()) {}

void GuildBountyBoardPresenter::ShowWindow() {
  _window = LoadWindow<GuildBountyBoardWindow>();
  _window->onClosing.Add(this, [this] { _board.MarkAllCurrentTasksAsViewed(); });
  _window->onMilestoneInfoClick.Add(this,
                                    [] { NewPresenter<BountyBoardMilestonePresenter>()->ShowWindow(); });
  _window->onClaimMilestoneRewardClick.Add(this, [this] {
    _board.ClaimMilestoneRewards();
    UpdateMileStone();
  });

  // The owner decides the template: user id 0 means a free task, so the player's own task gives
  // "Views/CarouselItems/GuildBountyBoardMyTaskItem".
  _cards.templateOf = [this](const BountyTaskPtr& task) {
    return Format("Views/CarouselItems/GuildBountyBoard{0}Item", task->userId() == 0 ? "Free"
                                                                 : task->userId() == _playerId
                                                                     ? "MyTask"
                                                                     : "InProgress");
  };
  _cards.Init(_window->carouselView, {this, &GuildBountyBoardPresenter::Fill});
  _cards.On(&GuildBountyBoardBaseItem::onClick, {this, &GuildBountyBoardPresenter::OnBountyClick});
  _cards.On(&GuildBountyBoardBaseItem::onCancel,
            {this, [this](const BountyTaskPtr&) { FullRefresh(false); }});
  _cards.Show(RefreshData());

  _board.onBoardUpdated.AddListener(this, [this](bool) {
    FullRefresh(false);
    UpdateMileStone();
  });
  // A change to the player's own task, such as taking it, scrolls to the top, because RefreshData
  // sorts that task first.
  _board.onTaskUpdated.AddListener(
      this, [this](const BountyTaskPtr& task) { FullRefresh(task->userId() == _playerId); });
  _board.onMilestoneUpdated.AddListener(this, [this](const RKBountyBoardMilestone*) { UpdateMileStone(); });
  _board.onRewardClaimed.AddListener(this, [this](const std::vector<Reward>& rewards) {
    if (isOpen()) _window->ShowRewardClaimAnimation(rewards);
  });
  _window->Show();
  UpdateMileStone();
}

// The pointer stays set while the window closes, so both tests are needed to ignore board events
// that arrive in that time.
bool GuildBountyBoardPresenter::isOpen() const { return _window && !_window->isClosing(); }

// ---- contents of the board

std::vector<BountyTaskPtr> GuildBountyBoardPresenter::RefreshData() {
  std::vector<BountyTaskPtr> tasks = _board.GetTasks();
  std::erase_if(
      tasks, [this](const BountyTaskPtr& task) { return !task->IsAlive(_serverTime.GetTime(), _playerId); });
  // If the player has completed a task that is no longer on the board, a card is made from its quest, so that
  // he can claim the reward.
  const goals::QuestPtr completed = _quests.GetCompletedBountyQuest();
  // The search covers the tasks left after the erase above. A completed task that was dropped
  // there gets its card back this way, and one still in the list isn't shown twice.
  if (completed && std::ranges::count(tasks, completed->ident(), &GuildBountyTask::questId) == 0)
    tasks.push_back(BountyBoardUtils::CreateCompletedFromQuest(*completed, _playerId));
  // The player's task ranks 0, free ones 1 and those of others 2. The sort is stable, so the
  // board's order holds within a rank: owners 7, 0, player, 0 become player, 0, 0, 7.
  std::ranges::stable_sort(tasks, {}, [this](const BountyTaskPtr& task) {
    return task->userId() == _playerId ? 0 : task->userId() == 0 ? 1 : 2;
  });
  // Looking at the first task is enough, because the sort has put the player's own there if he has
  // one. This must stay after the sort.
  _userHasTask = !tasks.empty() && tasks.front()->userId() == _playerId;
  return tasks;
}

void GuildBountyBoardPresenter::FullRefresh(bool scrollToUp) {
  if (!isOpen()) return;
  _cards.Show(RefreshData());
  if (scrollToUp) _cards.ScrollTo(0);
}

void GuildBountyBoardPresenter::Fill(BaseScrollElement& cell, const BountyTaskPtr& task) {
  auto& card = dynamic_cast<GuildBountyBoardBaseItem&>(cell);
  const bool isHis = task->userId() == _playerId;
  // A free card gets true only while the list holds no task of the player, and a taken card only
  // if it is his.
  card.Init(*task, task->state() == BountyTaskState::FreeTask ? !_userHasTask : isHis);
  // A new random pair is picked on each call, so a card that isn't the player's may look different
  // after a refresh.
  if (!isHis)
    card.SetBackground(GetRandomElement(_window->backgroundVariants.SubstrateBackgroundVariants),
                       GetRandomElement(_window->backgroundVariants.PaperBackgroundVariants));
}

void GuildBountyBoardPresenter::UpdateMileStone() {
  if (!isOpen()) return;
  // A reward waiting to be collected takes precedence over progress, and just the first one is
  // shown. With neither a reward nor a milestone the window keeps its last state.
  if (!_board.pendingRewards().empty())
    _window->ShowMilestoneReward(_board.pendingRewards().front());
  else if (const RKBountyBoardMilestone* milestone = _board.milestone())
    _window->ShownMilestoneData(milestone->progress, milestone->goal);
}

// ---- taps on cards

void GuildBountyBoardPresenter::OnBountyClick(const BountyTaskPtr& clicked) {
  CustomLog::LogWarning("OnBountyClick " + NameOf(clicked->bountyTaskType()));
  // A completed card may come from a quest, with no task on the board to look up, so it is used as
  // it is. Other tasks are fetched again, since the board may have changed after the card was
  // drawn.
  const BountyTaskPtr task = clicked->completedByPlayer() ? clicked : _board.GetTask(clicked->id());
  if (!task) return CustomLog::LogError("Bounty unavailable");

  if (task->userId() == _playerId) {
    if (TryClaim(task)) return;
  } else if (task->userId() != 0) {
    return _dispatcher.DispatchCommand(ShowWarningTrigger::Of(WarningCode::bounty_board_task_occupied));
  } else if (IsBusy()) {
    return _dispatcher.DispatchCommand(ShowWarningTrigger::Of(WarningCode::bounty_board_already_has_task));
  }
  NewPresenter<GuidBountyTaskPresenter>()->ShowWindow(task->id());
}

// Claims the reward of the player's task if its quest is completed. Returns false if the task's window should
// open instead.
bool GuildBountyBoardPresenter::TryClaim(const BountyTaskPtr& task) {
  const goals::QuestPtr quest = _quests.GetQuest(task->questId());
  // The reward was claimed, but the server hasn't removed the task yet. A tap then does nothing.
  if (!quest) return task->id() == _claimedTask;
  // Testing rewardsClaimed keeps a second tap from completing the quest again while it still
  // exists.
  if (!quest->completed() || quest->rewardsClaimed()) return false;
  // A refusal also returns true: the tap has been answered with a warning, and the task's window
  // shouldn't open as well.
  if (goals::QuestCompletionError error; !_quests.TryCompleteQuest(quest->ident(), error)) {
    goals::QuestCompletionHandlerHelper::ShowWarning(error);
    return true;
  }
  _claimedTask = task->id();
  // The card has to be found before FullRefresh, which may move or remove it, as the animation
  // takes its position from it. If there is no such cell, the claim still stands and just the
  // animation is skipped.
  const int index = _cards.Find([&](const BountyTaskPtr& shown) { return shown->id() == task->id(); });
  if (auto card = _cards.CellOf(index).As<GuildBountyBoardBaseItem>())
    AnimationHelper::AnimateRewardClaim(quest->rewards(), &_window->object(), card->rewardPosition());
  FullRefresh(false);
  return true;
}

// Both sources are needed: the board may no longer list a task whose quest the player still has,
// and that quest also keeps him from taking another task.
bool GuildBountyBoardPresenter::IsBusy() const {
  return std::ranges::count(_board.GetTasks(), _playerId, &GuildBountyTask::userId) > 0 ||
         std::ranges::count(_quests.GetQuests(), QuestType::bountyBoard, &goals::Quest::questType) > 0;
}

}  // namespace guild_gui
