#pragma once

#include <span>
#include <vector>

#include "game/data/Reward.h"

namespace economy {

// Lists of rewards as windows show them.
struct RewardsCommonUtils {
  using Grouped = OrderedMap<RewardType, std::vector<Reward>>;

  // Sorted by type, with rewards that look alike summed up; consumables come before boosters, and those
  // before keys.
  static Grouped StackRewardsByVisual(std::span<const Reward> rewards);
  static std::vector<Reward> ToStackedRewards(std::span<const Reward> group);
  // Whether they look alike: the same thing, and of goods the same arguments.
  static bool VisualCompare(const Reward& reward1, const Reward& reward2);
  // Whether the misc item `a` comes first.
  static bool SortMisc(const Reward& a, const Reward& b);
  static bool HasKeysOrLootBox(const Grouped& grouped);
};

}  // namespace economy
