#pragma once

#include <optional>
#include <vector>

#include "game/data/PriceContainer.h"
#include "game/data/Reward.h"
#include "game/data/guild/DealHelpType.h"

namespace data {

// The rules of guilds.
struct GuildTemplate {
  // The price of founding or renaming a guild, for players who meet all of `reqs`. For others it is free.
  struct GuildChangeSettings {
    std::vector<Requirement> reqs;
    int32_t hard_price = 0, soft_price = 0;
    FIELDS(reqs, hard_price, soft_price)
  };

  struct HelpRequestSettings {
    int32_t free_helps_per_request = 0, free_helps_per_user = 0;
    int32_t ad_helps_per_request = 0, ad_helps_per_user = 0;
    int32_t discount_percent = 0;  // the discount for helping another member with hard currency
    FIELDS(free_helps_per_request, free_helps_per_user, ad_helps_per_request, ad_helps_per_user,
           discount_percent)
  };

  std::optional<GuildChangeSettings> creation, renaming;
  int32_t target_building_discount_percent = 0;
  std::vector<PriceContainer> invest_rewards;
  OrderedMap<DealHelpType, std::vector<Reward>> help_rewards_map;
  HelpRequestSettings help_request_settings;
  FIELDS(creation, renaming, target_building_discount_percent, invest_rewards, help_rewards_map,
         help_request_settings)
};

}  // namespace data
