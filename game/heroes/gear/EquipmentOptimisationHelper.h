#pragma once

#include "game/heroes/Hero.h"
#include "game/inventory/goods/IInventoryManager.h"

namespace heroes {

// Looks through the player's stock for gear that would raise a hero's main stat.
class EquipmentOptimisationHelper final : public Tracked {
 public:
  using Stacks = inventory::IInventoryManager::Stacks;
  explicit EquipmentOptimisationHelper(inventory::IInventoryManager& inventory) : _inventory(inventory) {}

  // Returns the best item in stock for each slot that isn't locked, if it is better than what the hero wears
  // there. No item is used more often than the player has it.
  Gear GetOptimalEquipmentFor(const Hero& hero) const { return Optimise(hero, false); }
  // All items that are better than what the hero wears in this slot.
  Stacks GetBetterEquipmentFor(const Hero& hero, uint32_t slot) const;
  bool HasBetterEquipmentFor(const Hero& hero) const { return !Optimise(hero, true).empty(); }

 private:
  Gear Optimise(const Hero& hero, bool stopAtFirst) const;
  Stacks Wearable(const Hero& hero, uint32_t slot) const;

  inventory::IInventoryManager& _inventory;
};

}  // namespace heroes
