#pragma once

#include "game/inventory/goods/InventoryFilter.h"
#include "game/inventory/goods/InventoryItem.h"

namespace inventory {

// A place for one item on a showcase. Items on display still belong to the player's inventory.
struct SlotBinding {
  int32_t id = 0;  // the slot's index
  InventoryFilter filter;
  std::shared_ptr<InventoryItem> item;  // from a stack in the inventory, or null
  bool available = false;               // false if the slot needs a higher furniture level

  bool isFree() const { return !item; }
  bool CanContain(const InventoryItem& other) const { return filter.FitsAllFilters(other); }
  // Whether the item on display matches the filter.
  bool CanFits(const InventoryFilter& otherFilter) const { return item && otherFilter.FitsAllFilters(*item); }
};

}  // namespace inventory
