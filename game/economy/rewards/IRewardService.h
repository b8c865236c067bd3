#pragma once

#include <span>

#include "game/data/Reward.h"
#include "game/economy/rewards/RewardEnums.h"

namespace economy {

// Gives the player what the server has already granted, at once and without a window. A reward whose
// requirements fail is skipped.
class IRewardService {
 public:
  virtual ~IRewardService() = default;
  virtual void HandleReward(const Reward& reward,
                            RewardHandleContext context = RewardHandleContext::None) = 0;
  void HandleReward(std::span<const Reward> rewards,
                    RewardHandleContext context = RewardHandleContext::None) {
    // Giving a reward may destroy the owner of the list.
    for (const Reward& reward : std::vector(rewards.begin(), rewards.end())) HandleReward(reward, context);
  }
};

}  // namespace economy
