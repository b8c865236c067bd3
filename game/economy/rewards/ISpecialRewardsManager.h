#pragma once

#include "game/economy/rewards/RewardEnums.h"

namespace economy {

// Stores rewards that don't belong to any feature, and shows them when the player isn't busy.
class ISpecialRewardsManager {
 public:
  virtual ~ISpecialRewardsManager() = default;
  virtual bool HasRewardType(SpecialRewardType type) const = 0;
  // Gives the rewards of this type to the player, and reports that to the server.
  virtual void CollectRewardType(SpecialRewardType type) = 0;
};

}  // namespace economy
