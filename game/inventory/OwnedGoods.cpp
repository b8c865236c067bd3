/*
 * Answers each count with a single call to the service that keeps those goods.
 */
#include "game/inventory/OwnedGoods.h"

#include "game/inventory/goods/IInventoryManager.h"
#include "game/inventory/reagents/IReagentManager.h"
#include "game/player/resources/IResourceService.h"

namespace inventory {

int64_t OwnedGoods::CountItems(std::string_view ident, Rarity minRarity) const {
  // Relies on the Rarity values being ordered from low to high, and includes stacks of exactly
  // `minRarity`.
  return _inventory.GetItemsCount(
      ident, [minRarity](const InventoryStack& stack) { return stack.item->rarity() >= minRarity; });
}

int64_t OwnedGoods::CountReagent(std::string_view ident) const { return _reagents.GetCount(ident); }

int64_t OwnedGoods::CountResource(ResourceType type) const { return _resources.GetResourceValue(type); }

}  // namespace inventory
