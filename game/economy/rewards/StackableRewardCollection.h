#pragma once

#include <span>

#include "game/data/Reward.h"
#include "libs/base/Event.h"

namespace economy {

// Adds up rewards that have the same type and item, even if their rarities differ.
class StackableRewardCollection {
 public:
  Event<const Reward&> onRewardChanged;  // with the new total

  bool isEmpty() const { return _rewards.empty(); }
  // The keys are from Reward::GetTypeHash.
  const OrderedMap<std::string, Reward>& rewards() const { return _rewards; }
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
