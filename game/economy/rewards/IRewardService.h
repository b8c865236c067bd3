#pragma once

#include <span>

#include "game/data/Reward.h"
#include "game/economy/rewards/RewardEnums.h"

namespace economy {

// Gives the player rewards that the server has already granted, at once and without showing them first.
// Rewards whose requirements aren't met are skipped.
class IRewardService {
 public:
  virtual ~IRewardService() = default;
  virtual void HandleReward(const Reward& reward,
                            RewardHandleContext context = RewardHandleContext::None) = 0;
  void HandleReward(std::span<const Reward> rewards,
                    RewardHandleContext context = RewardHandleContext::None) {
    // The list is copied, because giving a reward may destroy the list's owner.
    for (const Reward& reward : std::vector(rewards.begin(), rewards.end())) HandleReward(reward, context);
  }
};

}  // namespace economy
