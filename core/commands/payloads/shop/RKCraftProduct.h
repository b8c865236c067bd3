#pragma once

#include <string>

#include "game/data/Rarity.h"
#include "libs/base/Records.h"

namespace payloads {

// The product of a craft, or the item that a seller offers.
struct RKCraftProduct {
  std::string ident;
  Rarity rarity = Rarity::common;
  int32_t count = 0;
  FIELDS(ident, rarity, count)
};

}  // namespace payloads
