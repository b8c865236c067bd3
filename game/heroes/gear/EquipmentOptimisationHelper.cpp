/*
 * Compares the player's stock with a hero's worn gear by the value of the primary stat. Wearable
 * narrows the stock to what fits a slot and the hero's tier, and both kinds of search start from
 * it. Optimise goes through the slots in order, so an earlier slot has first pick of a scarce
 * item.
 */
#include "game/heroes/gear/EquipmentOptimisationHelper.h"

#include <algorithm>

namespace heroes {

namespace {

int32_t PowerOf(const ItemPtr& item) { return item ? item->primary().value() : 0; }

}  // namespace

EquipmentOptimisationHelper::Stacks EquipmentOptimisationHelper::Wearable(const Hero& hero,
                                                                          uint32_t slot) const {
  const std::vector<GearContianer>& slots = hero.template_().gear;
  if (slot >= slots.size()) return {};
  Stacks stacks = _inventory.GetStacksFor(inventory::InventoryFilter(slots[slot].filter));
  std::erase_if(stacks,
                [&](const auto& stack) { return stack->count < 1 || stack->item->tier() > hero.tier(); });
  return stacks;
}

Gear EquipmentOptimisationHelper::Optimise(const Hero& hero, bool stopAtFirst) const {
  Gear chosen;
  for (uint32_t slot = 0; slot < hero.template_().gear.size(); ++slot) {
    if (hero.IsGearLocked(slot)) continue;
    Stacks candidates = Wearable(hero, slot);
    // Counts how often this item is already chosen. With one ring in stock and two slots for
    // rings, the first slot takes it (1 >= 1) and the second must look at other stacks.
    std::erase_if(candidates, [&](const auto& stack) {
      return std::ranges::count(chosen, stack->item, &Gear::Entry::value) >= stack->count;
    });
    if (candidates.empty()) continue;
    ItemPtr best = std::ranges::max(candidates, {}, [](const auto& stack) {
                     return std::pair(PowerOf(stack->item), stack->item->tier());
                   })->item;
    // An equal item isn't worth a change: a worn 50 stays against another 50. An empty slot takes
    // the best item whatever its power.
    if (ItemPtr worn = hero.GetItemInSlot(slot); worn && PowerOf(worn) >= PowerOf(best)) continue;
    chosen.Set(slot, best);
    if (stopAtFirst) break;
  }
  return chosen;
}

EquipmentOptimisationHelper::Stacks EquipmentOptimisationHelper::GetBetterEquipmentFor(const Hero& hero,
                                                                                       uint32_t slot) const {
  const int32_t bar = PowerOf(hero.GetItemInSlot(slot));
  Stacks stacks = Wearable(hero, slot);
  std::erase_if(stacks, [&](const auto& stack) { return PowerOf(stack->item) <= bar; });
  return stacks;
}

}  // namespace heroes
