#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/data/Rarity.h"
#include "game/data/Requirement.h"
#include "game/data/RewardType.h"
#include "libs/base/Records.h"

namespace data {

// An amount of one item that the player gets.
struct Reward {
  // How the reward is shown.
  struct ClientData {
    std::vector<std::string> tags;
    std::string icon;
    std::optional<int32_t> compensation;
    FIELDS(tags, icon, compensation)
  };

  bool is_overlimit = false;      // may exceed the player's limit
  std::vector<Requirement> reqs;  // the reward is given only if all are met
  RewardType type = RewardType::resource;
  std::string item;
  int32_t count = 0;
  // "rarity" for a good, "battle_pass_id" for a day of a battle pass.
  OrderedMap<std::string, std::string> args;
  ClientData client;
  FIELDS(is_overlimit, reqs, type, item, count, args, client)

  void AddCount(int32_t more);

  // The rarity in `args`. Returns `common` if `args` has no valid rarity.
  Rarity rarity() const;
  // Nullopt if the reward isn't a good.
  std::optional<Rarity> itemRarity() const {
    return type == RewardType::inv_item ? std::optional(rarity()) : std::nullopt;
  }

  // ---- keys for finding equal rewards
  std::string GetTypeHash() const;               // equal if type and item are equal
  std::string GetTypeAndRarityHashCode() const;  // equal if type, item and rarity are equal
  std::string GetTypeCountHash() const;          // equal if type, item and count are equal
  std::string Print() const;
};

}  // namespace data
