#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "libs/base/Namespaces.h"

namespace data {
struct PerkTemplate;
}  // namespace data

namespace heroes {

// A hero's place for one perk.
struct PerkSlot {
  int32_t slot = 0;
  const PerkTemplate* perk = nullptr;
  int32_t hardReRolls = 0;  // how often the player has paid for a new perk here; this sets the next price
  bool pending = false;     // whether the server has offered perks, and the player must choose one

  bool isEmpty() const { return !perk; }
  bool isPending() const { return pending; }
};

// The perks that the server offers for a slot, until the player takes one.
struct RolledPerks {
  std::string requestId;
  uint32_t characterId = 0, slotId = 0;
  std::vector<std::string> perks;
  int32_t nextRollPrice = 0, firstRollPrice = 0;  // in hard currency
};

}  // namespace heroes
