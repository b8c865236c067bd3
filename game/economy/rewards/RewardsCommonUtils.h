#pragma once

#include <span>
#include <vector>

#include "game/data/Reward.h"

namespace economy {

// Sorts and combines rewards for windows.
struct RewardsCommonUtils {
  using Grouped = OrderedMap<RewardType, std::vector<Reward>>;

  // Groups the rewards by type, and adds up those that look the same. Of the misc items, consumables come
  // first, then loot boxes, then their keys.
  static Grouped StackRewardsByVisual(std::span<const Reward> rewards);
  static std::vector<Reward> ToStackedRewards(std::span<const Reward> group);
  // Whether the rewards look the same: the same item and, for goods, the same `args`.
  static bool VisualCompare(const Reward& reward1, const Reward& reward2);
  // Whether the misc item `a` is shown before `b`.
  static bool SortMisc(const Reward& a, const Reward& b);
  static bool HasKeysOrLootBox(const Grouped& grouped);
};

}  // namespace economy
