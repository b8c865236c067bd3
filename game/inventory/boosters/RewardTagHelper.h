#pragma once

#include <algorithm>

#include "game/data/Reward.h"

namespace inventory {

// Reads from a reward's tags whether it is shown, and in which order.
struct RewardTagHelper {
  static constexpr std::string_view Special = "special", Premium = "premium", ServiceTag = "service";

  static std::string_view TagOf(const Reward& reward) {
    return reward.client.tags.empty() ? std::string_view() : reward.client.tags.front();
  }
  static bool NeedToShow(const std::vector<std::string>& tags) {
    return std::ranges::count(tags, ServiceTag) == 0;
  }
  static bool NeedToShow(const Reward& reward) { return NeedToShow(reward.client.tags); }
  // Rewards with a lower weight are shown first.
  static int32_t Weight(const Reward& reward) {
    return TagOf(reward) == Special ? 2 : TagOf(reward) == Premium ? 1 : 0;
  }
};

}  // namespace inventory
