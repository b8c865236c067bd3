#pragma once

#include <unordered_map>

#include "game/heroes/Hero.h"
#include "game/inventory/goods/IInventoryManager.h"

namespace commands {
class IRKCommandDispatcher;
}  // namespace commands

namespace heroes {

// Looks through the player's stock for gear that would raise a hero's main stat.
class EquipmentOptimisationHelper final : public Tracked {
 public:
  using Stacks = inventory::IInventoryManager::Stacks;
  EquipmentOptimisationHelper(inventory::IInventoryManager& inventory, IRKCommandDispatcher& dispatcher);

  // The best for each slot that isn't locked, where it beats what he wears; no more of a kind than there are.
  Gear GetOptimalEquipmentFor(const Hero& hero) const { return Optimise(hero, false); }
  // All that beats what he wears there.
  Stacks GetBetterEquipmentFor(const Hero& hero, uint32_t slot) const;
  // The answer is kept until the stock changes.
  bool HasBetterEquipmentFor(const Hero& hero);

 private:
  Gear Optimise(const Hero& hero, bool stopAtFirst) const;
  Stacks Wearable(const Hero& hero, uint32_t slot) const;
  void OnStackChanged(const inventory::IInventoryManager::Stack&, inventory::ItemSource, int32_t) {
    Forget();
  }
  void Forget() { _hasBetterEquipmentCache.clear(); }

  inventory::IInventoryManager& _inventory;
  std::unordered_map<uint32_t, bool> _hasBetterEquipmentCache;  // by uid
};

}  // namespace heroes
