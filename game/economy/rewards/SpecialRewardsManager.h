/*
 * Declares the store for a returning player's rewards. Two members carry its state: the rewards
 * themselves, and a flag that prevents a second request to the scheduler. A reconnect resets both.
 */
#pragma once

#include <vector>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/container/LazyInjection.h"
#include "game/data/Reward.h"
#include "game/economy/rewards/ISpecialRewardsManager.h"

namespace commands {
class IRKCommandServer;
}
namespace gui {
class IUserActivitySchedulerService;
}
namespace payloads {
struct RKSyncRetargetingRewards;
}

namespace economy {

class IRewardTaskService;

class SpecialRewardsManager final : public ISpecialRewardsManager, public BaseRKCommandSubscriber {
 public:
  // Also subscribes to the dispatcher's onSyncReady, which starts the scheduling.
  SpecialRewardsManager(IRewardTaskService& rewardTasks, IRKCommandServer& server,
                        IRKCommandDispatcher& dispatcher,
                        LazyInjection<gui::IUserActivitySchedulerService> scheduler);
  static void BindHandlers(Handlers& on);

  bool HasRewardType(SpecialRewardType type) const override;
  void CollectRewardType(SpecialRewardType type) override;

  void OnReConnect() override;

 private:
  void OnSyncRetargeting(const RKSyncRetargetingRewards& command);
  void ScheduleRetargeting();
  void CancelRetargeting();
  void ShowRetargeting();

  IRewardTaskService& _rewardTasks;
  IRKCommandServer& _server;
  IRKCommandDispatcher& _dispatcher;
  LazyInjection<gui::IUserActivitySchedulerService> _scheduler;
  // Filled by OnSyncRetargeting, and emptied by collecting or by a reconnect. HasRewardType
  // depends on nothing else for this type.
  std::vector<Reward> _retargetingRewards;
  // True from the request to the scheduler until the window is shown or the request is cancelled.
  bool _isRetargetingScheduled = false;
};

}  // namespace economy
