#pragma once

#include <string_view>

#include "game/data/Rarity.h"
#include "game/data/ResourceType.h"

namespace payloads {

// How much the player has of the things that a quest's deal may be about; 0 of what is unknown.
class IOwnedGoods {
 public:
  virtual ~IOwnedGoods() = default;
  // Over all stacks of the inventory that have at least this rarity.
  virtual int64_t CountItems(std::string_view ident, Rarity minRarity) const = 0;
  virtual int64_t CountReagent(std::string_view ident) const = 0;
  virtual int64_t CountResource(ResourceType type) const = 0;
};

}  // namespace payloads
