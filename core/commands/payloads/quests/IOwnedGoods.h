#pragma once

#include <string_view>

#include "game/data/Rarity.h"
#include "game/data/ResourceType.h"

namespace payloads {

// Counts how much the player has of the goods in a quest's deal. Unknown goods count as 0.
class IOwnedGoods {
 public:
  virtual ~IOwnedGoods() = default;
  // Counts all stacks in the inventory that have at least this rarity.
  virtual int64_t CountItems(std::string_view ident, Rarity minRarity) const = 0;
  virtual int64_t CountReagent(std::string_view ident) const = 0;
  virtual int64_t CountResource(ResourceType type) const = 0;
};

}  // namespace payloads
