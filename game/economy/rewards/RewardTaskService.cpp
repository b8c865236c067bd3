/*
 * Delays giving a reward until its window has closed. HandleReward notes the reward in two
 * collections and asks for a window; the answering command leads to OnRewardHandled, which gives
 * the reward and then raises the events. ForceHandleAllPendingRewards takes a shortcut: it gives
 * everything at once, but leaves the windows' entries alone, so that their later reports still
 * reach the listeners without giving anything twice.
 */
#include "game/economy/rewards/RewardTaskService.h"

#include <algorithm>

#include "core/application/IApplicationStatusService.h"
#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "game/economy/rewards/IRewardService.h"
#include "game/player/requirements/IRequirementService.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace economy {

RewardTaskService::RewardTaskService(IRewardService& rewards, player::IRequirementService& requirements,
                                     IRKCommandDispatcher& dispatcher, IApplicationStatusService& application)
    : _rewards(rewards), _requirements(requirements), _dispatcher(dispatcher) {
  application.OnApplicationSaveTempDataEvent.Add(this, &RewardTaskService::ForceHandleAllPendingRewards);
}

void RewardTaskService::BindHandlers(Handlers& on) { on(&RewardTaskService::OnRewardHandled); }

void RewardTaskService::HandleReward(SharedReward reward, const Context& context) {
  if (!reward || !_requirements.InstantCheckRequirements(reward->reqs)) return;
  if (std::ranges::count(_pendingRewards, reward, &Pending::reward) > 0)
    return CustomLog::LogError("TaskService already has pending reward with id: " + reward->Print());

  _pendingRewards.push_back({reward, context});
  // This fails if the same object was already given by force while its window is still open. The
  // new entry then waits for that window's report.
  if (!_pendingVisualRewards.insert(reward).second)
    return CustomLog::LogError("TaskService already has pending visual reward with id: " + reward->Print());
  // Comes last, because OnRewardHandled ignores an answer whose reward isn't in the collections
  // yet.
  _dispatcher.DispatchCommand(ShowCommonRewardCommand{.reward = reward, .context = context});
}

void RewardTaskService::OnRewardHandled(const CommonRewardHandledCommand& command) {
  const SharedReward& reward = command.handledReward;
  // Ignore a second report about the same reward. It comes if the reward's window failed at first, but was
  // shown later.
  if (!_pendingVisualRewards.erase(reward)) return;
  // Nothing is erased if the reward was given by force in the meantime. It isn't given again, but
  // the listeners are still told.
  if (std::erase_if(_pendingRewards, [&](const Pending& pending) { return pending.reward == reward; }) > 0)
    HandleInternal(*reward, command.context);
  onRewardHandled.Raise(reward, command.context);
  if (_pendingVisualRewards.empty()) onAllRewardsHandled.Raise();
}

void RewardTaskService::HandleInternal(const Reward& reward, const Context& context) {
  if (!context.handleRewardsByMyself) _rewards.HandleReward(reward, context.handleContext);
}

// Giving a reward may add others, for example for a new level. They are given, too.
void RewardTaskService::ForceHandleAllPendingRewards() {
  // The list is emptied before its rewards are given, so rewards added meanwhile go into a new
  // list and don't disturb the inner loop. The outer loop then takes them.
  while (hasPendingRewards())
    for (const Pending& pending : std::exchange(_pendingRewards, {}))
      CatchAndLog("giving a waiting reward", [&] { HandleInternal(*pending.reward, pending.context); });
}

void RewardTaskService::OnReConnect() {
  ForceHandleAllPendingRewards();
  // Reports that arrive later for the old windows find no entry and are ignored.
  _pendingVisualRewards.clear();
}

}  // namespace economy
