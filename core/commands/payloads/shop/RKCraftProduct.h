#pragma once

#include <string>

#include "game/data/Rarity.h"
#include "libs/base/Records.h"

namespace payloads {

// What comes out of a craft, and what a seller brings into the shop.
struct RKCraftProduct {
  std::string ident;
  Rarity rarity = Rarity::common;
  int32_t count = 0;
  FIELDS(ident, rarity, count)
};

}  // namespace payloads
