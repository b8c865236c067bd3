/*
 * Keeps the client's copy of the guild's bounty board: the tasks, the milestone and the rewards
 * still pending. Commands from the server arrive in the private handlers, and the public methods
 * let the rest of the game read the board and act on it. The getters for the lists and the
 * milestone hand out references or pointers into the members, so what a caller sees through them
 * changes with the board.
 */
#pragma once

#include <cmath>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/container/LazyInjection.h"
#include "game/guild/bounty/IGuildBountyBoardManager.h"

namespace commands {
class IRKCommandServer;
class ISchedulerService;
class IServerTimeModel;
}  // namespace commands
namespace economy {
class IRewardService;
class PendingPurchases;
}  // namespace economy
namespace player {
class IUserInfoService;
}

namespace guild {

class IGuildManager;

class GuildBountyBoardManager final : public IGuildBountyBoardManager, public BaseRKCommandSubscriber {
 public:
  GuildBountyBoardManager(IRKCommandDispatcher& dispatcher, economy::IRewardService& rewards,
                          IRKCommandServer& server, ISchedulerService& scheduler, IGuildManager& guild,
                          player::IUserInfoService& users, IServerTimeModel& serverTime);
  static void BindHandlers(Handlers& on);
  void OnReConnect() override;

  // This is the live list, so a loop over it must not trigger anything that adds or removes tasks,
  // or its iterators become invalid.
  const std::vector<BountyTaskPtr>& GetTasks() const override { return _tasks; }
  BountyTaskPtr GetTask(uint32_t taskId) const override;
  const RKBountyBoardMilestone* milestone() const override { return _milestone ? &*_milestone : nullptr; }
  const std::vector<Reward>& pendingRewards() const override { return _pendingRewards; }
  void RequestBountyBoard() override;
  void AcceptBountyTask(uint32_t taskId) override;
  void ClaimMilestoneRewards() override;
  void MarkAllCurrentTasksAsViewed() override;

 private:
  void SyncBountyBoardHandler(const RKSyncBountyBoardCommand& command);
  void UpdateBountyTaskCommandHandler(const RKUpdateBountyBoardTaskCommand& command);
  void SyncMilestone(const RKSyncBountyBoardMilestoneCommand& command) { SetMilestone(command.milestone); }
  void OnBountyBoardRewardsClaimed(const RKMilestoneRewardsClaimed& command);

  void OnGuildChanged();
  void CleanBountyBoard();
  void UpdateRefreshTime(double refreshTime);
  // Takes an optional, so that the absence of a milestone can go the same way as a new one.
  void SetMilestone(const std::optional<RKBountyBoardMilestone>& milestone);
  void TryFireNotification();

  // The manager holds these services by reference and doesn't own them, so they must outlive it.
  IRKCommandDispatcher& _dispatcher;
  economy::IRewardService& _rewards;
  IRKCommandServer& _server;
  ISchedulerService& _scheduler;
  IGuildManager& _guild;
  player::IUserInfoService& _users;
  IServerTimeModel& _serverTime;
  LazyInjection<economy::PendingPurchases> _purchases;

  // Shared pointers let a window keep a task that has already left this list.
  std::vector<BountyTaskPtr> _tasks;
  bool _isMissed = false;  // the tasks were requested while the guild server was unreachable
  // Starts at minus infinity, so the time passed since then is infinite and exceeds whatever
  // finite interval it is compared with.
  double _askedAt = -INFINITY;
  std::optional<RKBountyBoardMilestone> _milestone;
  std::vector<Reward> _pendingRewards;
};

}  // namespace guild
