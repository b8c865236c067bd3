/*
 * Keeps the rewards for a returning player from their arrival until they are collected. A server
 * command stores them, onSyncReady schedules a moment to show them, and ShowRetargeting then sends
 * the command that opens the window. Showing gives nothing: the rewards stay stored until
 * CollectRewardType hands them to the task service and tells the server.
 */
#include "game/economy/rewards/SpecialRewardsManager.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/EconomyPayloads.h"
#include "game/economy/rewards/IRewardTaskService.h"
#include "gui/core/IUserActivitySchedulerService.h"
#include "gui/rewards/ProgrammeCommands.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace economy {

namespace {
constexpr auto Sender = gui::UserActivitySchedulerSenderType::RetargetingReward;
}

SpecialRewardsManager::SpecialRewardsManager(IRewardTaskService& rewardTasks, IRKCommandServer& server,
                                             IRKCommandDispatcher& dispatcher,
                                             LazyInjection<gui::IUserActivitySchedulerService> scheduler)
    : _rewardTasks(rewardTasks), _server(server), _dispatcher(dispatcher), _scheduler(std::move(scheduler)) {
  dispatcher.onSyncReady.Add(this, &SpecialRewardsManager::ScheduleRetargeting);
}

void SpecialRewardsManager::BindHandlers(Handlers& on) {
  on(&SpecialRewardsManager::OnSyncRetargeting, CreateInIoC<ISpecialRewardsManager>);
}

void SpecialRewardsManager::OnSyncRetargeting(const RKSyncRetargetingRewards& command) {
  // Replaces the stored rewards instead of adding to them, so a repeated sync doesn't double them.
  _retargetingRewards = command.data;
}

bool SpecialRewardsManager::HasRewardType(SpecialRewardType type) const {
  return type == SpecialRewardType::Retargeting && !_retargetingRewards.empty();
}

void SpecialRewardsManager::CollectRewardType(SpecialRewardType type) {
  if (!HasRewardType(type)) return CustomLog::LogWarning(Format("No {0} rewards to collect", type));
  // The exchange empties the store before the rewards are handed on, so a second call finds
  // nothing and ends with the warning above.
  _rewardTasks.HandleReward(std::exchange(_retargetingRewards, {}));
  _server.SendCommandToServer(RKCollectRetargetingRewardCommand());
}

void SpecialRewardsManager::OnReConnect() {
  _retargetingRewards.clear();
  CancelRetargeting();
}

// ---- rewards for a player who has come back to the game

void SpecialRewardsManager::ScheduleRetargeting() {
  // The order of the tests matters: the flag is set only if there are rewards. Otherwise an empty
  // sync would block later scheduling.
  if (_retargetingRewards.empty() || std::exchange(_isRetargetingScheduled, true)) return;
  _scheduler->TryScheduleForSafeTime(Sender)
      ->OnReady({this, &SpecialRewardsManager::ShowRetargeting})
      .OnCancel({this, [this] { _isRetargetingScheduled = false; }});
}

void SpecialRewardsManager::CancelRetargeting() {
  if (std::exchange(_isRetargetingScheduled, false)) _scheduler->Cancel(Sender);
}

void SpecialRewardsManager::ShowRetargeting() {
  // Clears the flag first, so that a later sync can schedule the window again if the rewards
  // haven't been collected.
  CancelRetargeting();
  // The rewards may have been collected between scheduling and this call.
  if (!_retargetingRewards.empty())
    _dispatcher.DispatchCommand(rewards_gui::OpenRetargetingRewardCommand{.rewards = _retargetingRewards});
}

}  // namespace economy
