#pragma once

#include <string>

#include "game/data/Rarity.h"

namespace inventory {

// What the player gets by crafting: an InventoryItem or a ReagentItem.
class ICraftableProduct {
 public:
  virtual ~ICraftableProduct() = default;

  virtual const std::string& ident() const = 0;
  virtual void SetRarity(Rarity rarity) = 0;
};

}  // namespace inventory
