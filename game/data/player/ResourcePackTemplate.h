#pragma once

#include <string>

#include "game/data/library/LibraryEntry.h"
#include "libs/base/Records.h"

namespace data {

// The price of a pack with `size` units of a resource. If the player has too little of a resource, he can buy
// whole packs of it. The record's name is the resource's name.
struct ResourcePackTemplate : LibraryEntry {
  int32_t guildcoin_min_price = 0;  // the player pays at least this much, even for a single pack
  int32_t guildcoin_price = 0, hard_price = 0;
  std::string ident;
  int32_t size = 0;
  std::string type;
  FIELDS(guildcoin_min_price, guildcoin_price, hard_price, ident, size, type)
};

}  // namespace data
