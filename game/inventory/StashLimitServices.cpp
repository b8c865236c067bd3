/*
 * Keeps the storage limits in step with the shop's furniture. Each furniture event leads to a full
 * recount, and the limit services compare the stored sum with what the player holds.
 */
#include "game/inventory/StashLimitServices.h"

#include "game/inventory/goods/IInventoryManager.h"
#include "game/inventory/reagents/IReagentManager.h"
#include "game/shop/grid/MapItemOnGrid.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/MapItemWrapper.h"

namespace inventory {

FurnitureCapacity::FurnitureCapacity(shop::IMapItemManager& mapItems, int32_t MapItemLevel::* capacity,
                                     Event<int32_t>& onChanged)
    : _mapItems(mapItems), _capacity(capacity), _onChanged(onChanged) {
  _mapItems.onInitMapItems.Add(this, &FurnitureCapacity::OnInit);
  _mapItems.onAddMapItem.Add(this, &FurnitureCapacity::OnChange);
  _mapItems.onDeleteMapItem.Add(this, &FurnitureCapacity::OnChange);
  _mapItems.onUpgradeMapItemComplete.Add(this, &FurnitureCapacity::OnChange);
  // Counts furniture that is already there, as no event will report it.
  RecalculateLimits();
}

void FurnitureCapacity::RecalculateLimits() {
  int32_t sum = _playerLimit;
  for (const shop::MapItemOnGridPtr& item : _mapItems.GetActiveShopItems())
    sum += item->wrapper->currentLvlTemplate().*_capacity;
  // Stores the sum before raising the event, so listeners that read value() see the new limit. An
  // unchanged sum raises nothing.
  if (std::exchange(_value, sum) != sum) _onChanged.Raise(sum);
}

bool InventoryItemLimitService::HasPlaceFor(const InventoryItemTemplate&, int32_t count) const {
  // Adds in 64 bits, so a large `count` can't overflow. Filling up exactly is allowed: with 40 of
  // 45 places taken, 5 more fit and 6 don't.
  return int64_t(_inventory.GetItemsCount()) + count <= overallLimit();
}

bool ReagentLimitService::HasPlaceFor(const ReagentTemplate& template_, int32_t count) const {
  return int64_t(_reagents.GetCount(template_.ident)) + count <= overallLimit();
}

}  // namespace inventory
