#pragma once

#include <span>

#include "game/economy/rewards/RewardCommands.h"
#include "libs/base/Event.h"

namespace economy {

// Shows a reward first and gives it when its window has closed, so the player sees it before the counters
// move. Those that still wait are given at a reconnect, and when the application is put away.
class IRewardTaskService {
 public:
  using Context = RewardTaskContext;
  virtual ~IRewardTaskService() = default;

  // Raised when a reward was given, and when none is left. For one that needs no window that is a frame
  // later, or after a siege; for one whose requirements fail, never.
  Event<const SharedReward&, const Context&> onRewardHandled;
  Event<> onAllRewardsHandled;
  virtual bool hasPendingRewards() const = 0;

  // While a reward waits, the same object is refused.
  virtual void HandleReward(SharedReward reward, const Context& context = {}) = 0;
  // These copy the reward, so each call gives it again.
  void HandleReward(const Reward& reward, const Context& context = {}) {
    HandleReward(std::make_shared<const Reward>(reward), context);
  }
  void HandleReward(std::span<const Reward> rewards, const Context& context = {}) {
    // Giving a reward may destroy the owner of the list.
    for (const Reward& reward : std::vector(rewards.begin(), rewards.end())) HandleReward(reward, context);
  }
};

}  // namespace economy
