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

  bool is_overlimit = false;      // resources and reagents may exceed their limit
  std::vector<Requirement> reqs;  // the reward is given only if all are met
  RewardType type = RewardType::resource;
  std::string item;
  int32_t count = 0;
  OrderedMap<std::string, std::string> args;  // "rarity" for a good, "battle_pass_id" for a battle pass day
  ClientData client;
  FIELDS(is_overlimit, reqs, type, item, count, args, client)

  void AddCount(int32_t more);

  // The rarity in `args`, or common. itemRarity returns nullopt for rewards that aren't goods.
  Rarity rarity() const;
  std::optional<Rarity> itemRarity() const {
    return type == RewardType::inv_item ? std::optional(rarity()) : std::nullopt;
  }

  // ---- keys for grouping equal rewards
  std::string GetTypeHash() const;               // by type and item
  std::string GetTypeAndRarityHashCode() const;  // by type, item and rarity
  std::string GetTypeCountHash() const;          // by type, item and count
  std::string Print() const;
};

}  // namespace data
