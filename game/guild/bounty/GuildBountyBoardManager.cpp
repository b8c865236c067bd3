/*
 * Keeps the bounty board of the player's guild in step with the server. When the player joins or
 * founds a guild, the old board is cleared and a new one requested; the answer replaces the tasks,
 * sets the milestone and starts a timer for the next request. Between such answers, updates change
 * single tasks in place. Accepting a task and claiming rewards go through _purchases, which gets a
 * rollback for the case of failure. The badge for free tasks is worked out again from _tasks after
 * each of these changes from the server.
 */
#include "game/guild/bounty/GuildBountyBoardManager.h"

#include <algorithm>

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "core/commands/time/ISchedulerService.h"
#include "engine/device/Preferences.h"
#include "game/economy/prices/PendingPurchases.h"
#include "game/economy/rewards/IRewardService.h"
#include "game/guild/IGuildManager.h"
#include "game/player/IUserInfoService.h"
#include "gui/core/GUITriggers.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace guild {
namespace {

constexpr char BOUNTY_BOARD_REFRESH_TIMER[] = "bounty_board_refresh_timer",
               BOUNTY_BOARD_VIEWED_TASKS_LIST[] = "bounty_board_viewed_tasks_list_ksesf";
constexpr double ShortestPause = 60;  // seconds between two requests for an outdated board

}  // namespace

GuildBountyBoardManager::GuildBountyBoardManager(IRKCommandDispatcher& dispatcher,
                                                 economy::IRewardService& rewards, IRKCommandServer& server,
                                                 ISchedulerService& scheduler, IGuildManager& guild,
                                                 player::IUserInfoService& users,
                                                 IServerTimeModel& serverTime)
    : _dispatcher(dispatcher),
      _rewards(rewards),
      _server(server),
      _scheduler(scheduler),
      _guild(guild),
      _users(users),
      _serverTime(serverTime) {
  guild.onGuildChanged.Add(this, &GuildBountyBoardManager::OnGuildChanged);
  // Cleans first, so that the former guild's tasks don't stay on the board while the request is
  // under way.
  auto begin = [this](const GuildPtr&) {
    CleanBountyBoard();
    RequestBountyBoard();
  };
  guild.onCreateGuildSuccess.Add(this, begin);
  guild.onJoinGuildSuccess.Add(this, begin);
}

void GuildBountyBoardManager::BindHandlers(Handlers& on) {
  on(&GuildBountyBoardManager::SyncBountyBoardHandler);
  on(&GuildBountyBoardManager::UpdateBountyTaskCommandHandler);
  on(&GuildBountyBoardManager::SyncMilestone);
  on(&GuildBountyBoardManager::OnBountyBoardRewardsClaimed);
}

void GuildBountyBoardManager::OnReConnect() {
  _tasks.clear();
  _isMissed = false;
  // A time of 0 only kills the timer, so the old board can't trigger another request.
  UpdateRefreshTime(0);
  onBoardUpdated.ClearAll(true);
}

// ---- the board

// Without a connection to the guild server, OnGuildChanged requests the board later.
void GuildBountyBoardManager::RequestBountyBoard() {
  _isMissed = !_server.IsOpen(BackName::Clan);
  // Taken from the same clock that UpdateRefreshTime reads, because the pause is the difference
  // between the two times.
  _askedAt = TheClock().realTime();
  if (!_isMissed) _server.SendCommandToServer(RKGetBountyBoardCommand(), BackName::Clan);
}

// With a guild and no missed request there is nothing to do here: the board of a new guild is
// requested by the success events that the constructor listens to.
void GuildBountyBoardManager::OnGuildChanged() {
  if (!_guild.IsInGuild())
    CleanBountyBoard();
  else if (_isMissed)
    RequestBountyBoard();
}

// Removes the tasks and the milestone of the former guild, and their badges.
void GuildBountyBoardManager::CleanBountyBoard() {
  // The tasks must go before TryFireNotification, which counts them: with an empty list it removes
  // the badge.
  _tasks.clear();
  UpdateRefreshTime(0);
  SetMilestone({});
  TryFireNotification();
}

void GuildBountyBoardManager::SyncBountyBoardHandler(const RKSyncBountyBoardCommand& command) {
  _tasks.clear();
  if (!command.data) return;
  // Tasks without an objective are left out, as GetObjectiveLocale reads the objective without a
  // check. The others become new objects, so a BountyTaskPtr kept from before no longer belongs to
  // the board.
  for (const auto& [id, task] : *command.data)
    if (task.objective) _tasks.push_back(std::make_shared<GuildBountyTask>(id, task));
  UpdateRefreshTime(command.refresh_time);
  onBoardUpdated.Shoot(true);
  SetMilestone(command.milestone);
  TryFireNotification();
}

void GuildBountyBoardManager::UpdateRefreshTime(double refreshTime) {
  // Killing the old timer first leaves at most one. A time of 0 or less means that no new one is
  // started.
  _scheduler.ForceKillTimer(BOUNTY_BOARD_REFRESH_TIMER);
  if (refreshTime <= 0) return;
  // Server time decides whether the board is outdated, the local clock how long to wait. If the
  // last request was 20 seconds ago, the next comes in 40 seconds; if it was 90 seconds ago, the
  // difference is -30, which max turns into 0, so the timer is due at once.
  const double now = _serverTime.GetTime();
  // If the server sends an outdated board, requests are at least `ShortestPause` seconds apart.
  if (refreshTime <= now) refreshTime = now + std::max(_askedAt + ShortestPause - TheClock().realTime(), 0.0);
  _scheduler.Register(BOUNTY_BOARD_REFRESH_TIMER, refreshTime, now,
                      {this, [this](const std::string&) { RequestBountyBoard(); }});
}

// ---- tasks

BountyTaskPtr GuildBountyBoardManager::GetTask(uint32_t taskId) const {
  auto found = std::ranges::find(_tasks, taskId, &GuildBountyTask::id);
  return found == _tasks.end() ? nullptr : *found;
}

void GuildBountyBoardManager::UpdateBountyTaskCommandHandler(const RKUpdateBountyBoardTaskCommand& command) {
  // Collects the tasks so that the events are raised after the loop, when all records are applied
  // and dead tasks are gone from _tasks. A listener may then read the whole board.
  std::vector<BountyTaskPtr> changed;
  for (const auto& [id, record] : command.data) {
    BountyTaskPtr task = GetTask(id);
    if (!task) {
      CustomLog::LogError(Format("No bounty task found for id {0}", id));
      continue;
    }
    // An empty record means that the server has withdrawn the task.
    if (record)
      task->UpdateData(*record);
    else
      task->Cancel();
    // The local pointer keeps the erased task alive, so listeners still get it and can show its
    // last state.
    if (!task->IsAlive(_serverTime.GetTime(), _users.currentUserId())) std::erase(_tasks, task);
    changed.push_back(task);
  }
  if (changed.empty()) return;
  for (const BountyTaskPtr& task : changed) onTaskUpdated.Shoot(task);
  TryFireNotification();
}

void GuildBountyBoardManager::AcceptBountyTask(uint32_t taskId) {
  // The server refuses a task if the player already has one, or if another member has taken it.
  auto warn = [this](const RKAcceptBountyTaskCommand&) {
    using enum gui::WarningCode;
    // Worked out when the refusal arrives, not when the request is sent, so it uses the latest
    // board.
    const bool hasOwn = std::ranges::count(_tasks, _users.currentUserId(), &GuildBountyTask::userId) > 0;
    _dispatcher.DispatchCommand(
        gui::ShowWarningTrigger::Of(hasOwn ? bounty_board_already_has_task : bounty_board_task_occupied));
  };
  // The board isn't changed here. An accepted task comes back as an ordinary update, which is also
  // the command named as the result, and UpdateBountyTaskCommandHandler applies it.
  _purchases->Send("bounty", {}, RKAcceptBountyTaskCommand{.task_id = taskId},
                   {.onRollback = {this, warn}, .result = RKUpdateBountyBoardTaskCommand::COMMAND_NAME},
                   BackName::Clan);
}

void GuildBountyBoardManager::MarkAllCurrentTasksAsViewed() {
  // Stores only the ids now on the board, so those of removed tasks drop out of the list.
  std::vector<uint32_t> ids;
  for (const BountyTaskPtr& task : _tasks) ids.push_back(task->id());
  ThePreferences().SetText(BOUNTY_BOARD_VIEWED_TASKS_LIST, ToJson(ids));
}

void GuildBountyBoardManager::TryFireNotification() {
  bool hasOwn = std::ranges::count(_tasks, _users.currentUserId(), &GuildBountyTask::userId) > 0;
  bool hasFree = std::ranges::count(_tasks, BountyTaskState::FreeTask, &GuildBountyTask::state) > 0;
  std::string key = NotificationHelper::GetNameForSomethingNewInBountyBoard();
  // Free tasks are news only to a player who can take one. With three free tasks and one of his
  // own, the badge is removed.
  if (hasFree && !hasOwn) return _dispatcher.DispatchCommand(NewNotificationCommand{.pattern = key});
  _dispatcher.DispatchCommand(DisposeNotificationCommand{.pattern = key});
}

// ---- the milestone

void GuildBountyBoardManager::SetMilestone(const std::optional<RKBountyBoardMilestone>& milestone) {
  _milestone = milestone;
  // A copy of the stash, so that claiming can empty it without touching _milestone. Both fields
  // are set before the badge command goes out, so a check made during the dispatch sees the new
  // milestone.
  _pendingRewards = milestone ? milestone->stash : std::vector<Reward>();
  _dispatcher.DispatchCommand(
      UpdateNotificationCommand{.pattern = NotificationHelper::GetNameForCompletedBountyBoardMilestone(),
                                .checkFunc = GameNotificationCheckFunc::BountyBoardHasCompletedMilestone});
  onMilestoneUpdated.Shoot(this->milestone());
}

void GuildBountyBoardManager::ClaimMilestoneRewards() {
  // Empties the list before sending, so a second call before the answer returns here and sends
  // nothing. If the claim fails, the rollback requests the board again, and SetMilestone refills
  // the list from the server's stash.
  if (std::exchange(_pendingRewards, {}).empty()) return;
  _dispatcher.DispatchCommand(
      DisposeNotificationCommand{.pattern = NotificationHelper::GetNameForCompletedBountyBoardMilestone()});
  _purchases->Send("milestone", {}, RKClaimMilestoneRewards(),
                   {.onRollback = {this, [this](const auto&) { RequestBountyBoard(); }},
                    .result = RKMilestoneRewardsClaimed::COMMAND_NAME},
                   BackName::Clan);
}

void GuildBountyBoardManager::OnBountyBoardRewardsClaimed(const RKMilestoneRewardsClaimed& command) {
  // Grants what the server's command contains, not what _pendingRewards held. The reward is
  // handled before the event, so listeners run after it.
  _rewards.HandleReward(command.reward);
  onRewardClaimed.Shoot(command.reward);
}

}  // namespace guild
