#pragma once

#include "game/economy/rewards/RewardEnums.h"

namespace economy {

// Keeps what the server grants outside any feature, and shows it at a calm moment.
class ISpecialRewardsManager {
 public:
  virtual ~ISpecialRewardsManager() = default;
  virtual bool HasRewardType(SpecialRewardType type) const = 0;
  // Gives the rewards of this type, and tells the server.
  virtual void CollectRewardType(SpecialRewardType type) = 0;
};

}  // namespace economy
