#pragma once

#include <string>

#include "game/data/library/LibraryEntry.h"
#include "libs/base/Records.h"

namespace data {

// A player who lacks a resource can buy whole packs of `size` units. The record has the resource's name.
struct ResourcePackTemplate : LibraryEntry {
  int32_t guildcoin_min_price = 0;  // the lowest price of a whole purchase
  int32_t guildcoin_price = 0, hard_price = 0;
  std::string ident;
  int32_t size = 0;
  std::string type;
  FIELDS(guildcoin_min_price, guildcoin_price, hard_price, ident, size, type)
};

}  // namespace data
