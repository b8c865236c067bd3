#pragma once

#include "game/data/Rarity.h"

namespace data {
struct InventoryItemTemplate;
}

namespace inventory {

// All that is needed to show a piece of gear.
struct InventoryItemInfo {
  const InventoryItemTemplate* template_ = nullptr;
  Rarity rarity = Rarity::common;
};

}  // namespace inventory
