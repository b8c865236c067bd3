#pragma once

#include <span>

#include "game/economy/rewards/RewardCommands.h"
#include "libs/base/Event.h"

namespace economy {

// Shows each reward in a window, and gives it to the player when the window has closed, so that the numbers
// on the screen change only then. At a reconnect, and when the application goes to the background, all
// waiting rewards are given at once.
class IRewardTaskService {
 public:
  using Context = RewardTaskContext;
  virtual ~IRewardTaskService() = default;

  // Raised when a reward's window has closed or, without a window, one frame after HandleReward. During a
  // siege, all rewards wait. Not raised for rewards whose requirements aren't met.
  Event<const SharedReward&, const Context&> onRewardHandled;
  Event<> onAllRewardsHandled;  // no more rewards are waiting
  virtual bool hasPendingRewards() const = 0;

  // If the same reward object is already waiting, only logs an error.
  virtual void HandleReward(SharedReward reward, const Context& context = {}) = 0;
  // Copies the reward, so two calls give it twice.
  void HandleReward(const Reward& reward, const Context& context = {}) {
    HandleReward(std::make_shared<const Reward>(reward), context);
  }
  void HandleReward(std::span<const Reward> rewards, const Context& context = {}) {
    // The list is copied, because giving a reward may destroy the list's owner.
    for (const Reward& reward : std::vector(rewards.begin(), rewards.end())) HandleReward(reward, context);
  }
};

}  // namespace economy
