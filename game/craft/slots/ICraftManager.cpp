/*
 * Searches craft slots by progress, blueprint or product. The two searches by name read the
 * manager's slots and return new lists, so the manager's own list stays as it was.
 */
#include "game/craft/slots/ICraftManager.h"

namespace craft {

ICraftManager::Slot CraftHelpers::CraftSlotWithMinDuration(
    std::span<const ICraftManager::Slot> allSlotsByIdent) {
  ICraftManager::Slot farthest;
  // An empty slot has progress 0 and a finished one 1. With 0.4, 1 and 1, the third slot wins
  // because of >=.
  for (const ICraftManager::Slot& slot : allSlotsByIdent)
    if (!farthest || slot->slotProgress() >= farthest->slotProgress()) farthest = slot;
  return farthest;
}

std::vector<ICraftManager::Slot> CraftHelpers::CraftSlotByBlueprintIdent(const ICraftManager& manager,
                                                                         std::string_view ident) {
  std::vector<ICraftManager::Slot> found;
  for (const ICraftManager::Slot& slot : manager.Slots())
    if (slot->blueprint() && slot->blueprint()->ident() == ident) found.push_back(slot);
  return found;
}

std::vector<ICraftManager::Slot> CraftHelpers::CraftSlotsByProduct(const ICraftManager& manager,
                                                                   std::string_view item) {
  std::vector<ICraftManager::Slot> found = manager.Slots();
  std::erase_if(found, [&](const auto& slot) {
    // The null check comes first, because an empty slot has no blueprint to ask for its product.
    return !slot->blueprint() || slot->blueprint()->product().item != item;
  });
  return found;
}

}  // namespace craft
