/*
 * Declares the service that holds rewards back while they are being shown. Its state is two
 * collections, since a reward can be given before its window closes: being owed and being shown
 * end independently. The services are held by reference and must outlive this object.
 */
#pragma once

#include <set>
#include <vector>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/economy/rewards/IRewardTaskService.h"

namespace core {
class IApplicationStatusService;
}
namespace player {
class IRequirementService;
}

namespace economy {

class IRewardService;

class RewardTaskService final : public IRewardTaskService, public BaseRKCommandSubscriber {
 public:
  RewardTaskService(IRewardService& rewards, player::IRequirementService& requirements,
                    IRKCommandDispatcher& dispatcher, IApplicationStatusService& application);
  static void BindHandlers(Handlers& on);

  bool hasPendingRewards() const override { return !_pendingRewards.empty(); }
  using IRewardTaskService::HandleReward;
  void HandleReward(SharedReward reward, const Context& context = {}) override;

  void OnReConnect() override;

 private:
  struct Pending {
    // Shared ownership keeps the reward alive while it waits, even if the caller lets go of it.
    SharedReward reward;
    Context context;
  };

  void OnRewardHandled(const CommonRewardHandledCommand& command);
  void HandleInternal(const Reward& reward, const Context& context);
  void ForceHandleAllPendingRewards();

  IRewardService& _rewards;
  player::IRequirementService& _requirements;
  IRKCommandDispatcher& _dispatcher;
  std::vector<Pending> _pendingRewards;          // rewards that the player hasn't received yet
  // Ordered by the pointers' addresses, so equal rewards in different objects each have their own
  // entry.
  std::set<SharedReward> _pendingVisualRewards;  // rewards whose windows haven't closed yet
};

}  // namespace economy
