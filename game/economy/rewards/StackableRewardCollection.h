#pragma once

#include <span>

#include "game/data/Reward.h"
#include "libs/base/Event.h"

namespace economy {

// The totals of rewards by type and item. Different rarities are added together.
class StackableRewardCollection {
 public:
  Event<const Reward&> onRewardChanged;  // with the new total

  bool isEmpty() const { return _rewards.empty(); }
  const OrderedMap<std::string, Reward>& rewards() const { return _rewards; }  // by GetTypeHash
  void ResetRewards() { _rewards.Clear(); }

  void AddReward(const Reward& reward) {
    std::string key = reward.GetTypeHash();
    if (!_rewards.TryAdd(key, reward)) _rewards.At(key).AddCount(reward.count);
    onRewardChanged.Raise(Reward(_rewards.At(key)));
  }
  void AddReward(std::span<const Reward> rewards) {
    for (const Reward& reward : rewards) AddReward(reward);
  }

 private:
  OrderedMap<std::string, Reward> _rewards;
};

}  // namespace economy
