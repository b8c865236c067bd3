#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/data/Rarity.h"
#include "game/data/Reward.h"

namespace data {

// The place of a piece of furniture or a wall item.
struct Placement {
  std::string map_id;     // "default": the player's shop; otherwise an outpost
  int32_t anchor_id = 0;  // the tile under the item's anchor
  int32_t rotation = 0;   // quarter turns, 0 to 3
  int32_t layer = 0;
  FIELDS(map_id, anchor_id, rotation, layer)
};

// The rewards that lie in an arcade machine until the player takes them.
struct RewardStash {
  std::vector<Reward> rewards;
  int32_t count = 0;
  FIELDS(rewards, count)
};

// A good that is displayed on a piece of furniture.
struct MapItemInventoryItem {
  std::string ident;
  Rarity rarity = Rarity::common;
  FIELDS(ident, rarity)
};

// A piece of furniture or a wall item that belongs to a player.
struct MapItem {
  std::string id;
  std::string name;                    // the name of the item's template
  std::optional<Placement> placement;  // nullopt: the item is in storage
  int32_t level = 1;
  std::optional<double> upgrade_start_time;  // nullopt or 0: no upgrade was started
  // 0: the time for the upgrade is over. The item gets its new level when the player accepts the upgrade.
  std::optional<double> upgrade_duration;
  double player_interaction_time = 0, player_interaction_cooldown = 0;
  RewardStash reward_stash;
  std::vector<MapItemInventoryItem> items;
  int32_t is_entrance = 0;
  std::string type;
  FIELDS(id, name, placement, level, upgrade_start_time, upgrade_duration, player_interaction_time,
         player_interaction_cooldown, reward_stash, items, is_entrance, type)
};

}  // namespace data
