/*
 * Keeps the slots of one showcase and finds those that are free, suitable or holding an item.
 * AddItem and RemoveItem change the slot first and raise the event afterwards, so listeners see
 * the new state. A slot's id is its index in _slots, and both GetSlot and the unlocking by level
 * rely on that.
 */
#include "game/inventory/stock/StockContainer.h"

namespace inventory {

bool StockContainer::hasFreeSlots() const {
  return std::ranges::any_of(_slots, [](const SlotBinding& slot) { return slot.available && slot.isFree(); });
}

bool StockContainer::HasItem(std::string_view ident, Rarity rarity) const {
  return std::ranges::any_of(_slots, [&](const SlotBinding& slot) {
    return slot.item && slot.item->ident() == ident && slot.item->rarity() == rarity;
  });
}

const SlotBinding* StockContainer::GetPossibleSlotFor(const InventoryItem& item) const {
  for (const SlotBinding& slot : _slots)
    if (slot.isFree() && slot.available && slot.CanContain(item)) return &slot;
  return nullptr;
}

const SlotBinding* StockContainer::GetSlotWith(const InventoryItem& item) const {
  for (const SlotBinding& slot : _slots)
    if (slot.item.get() == &item) return &slot;
  return nullptr;
}

const SlotBinding* StockContainer::GetSlot(int32_t slotId) const {
  return slotId >= 0 && slotId < std::ssize(_slots) ? &_slots[size_t(slotId)] : nullptr;
}

void StockContainer::AddItem(const std::shared_ptr<InventoryItem>& item, int32_t slotId, ItemSource source) {
  _slots.at(size_t(slotId)).item = item;
  onItemAdded.Raise(item, slotId, source);
}

void StockContainer::RemoveItem(int32_t slotId) {
  // Held in a local variable, so that listeners still get the item even if the slot was its last
  // owner.
  std::shared_ptr<InventoryItem> item = std::exchange(_slots.at(size_t(slotId)).item, nullptr);
  onItemRemoved.Raise(item, slotId);
}

void StockContainer::Sync(const MapItemLevel& level, const std::vector<StockSlotTemplate>& slotTemplates) {
  // Drops the items without raising onItemRemoved, so the caller must take them out first.
  // Pointers to the old slots become invalid.
  _slots.clear();
  for (const StockSlotTemplate& slot : slotTemplates)
    _slots.push_back({.id = int32_t(_slots.size()), .filter = InventoryFilter(slot.filters)});
  ApplyLevel(level);
}

void StockContainer::SetNewMapItemLevel(const MapItemLevel& level) {
  ApplyLevel(level);
  onUpgraded.Raise(*this);
}

void StockContainer::ApplyLevel(const MapItemLevel& level) {
  _priceCoefficient = level.price_modifier ? level.price_modifier->value() : 1;
  _unlockSlotsCount = level.slots_unlocked;
  // With 3 unlocked slots, the ids 0 to 2 are available. An item in a slot that gets locked stays
  // there.
  for (SlotBinding& slot : _slots) slot.available = slot.id < _unlockSlotsCount;
}

void StockContainer::Dispose() {
  onItemAdded.Clear();
  onItemRemoved.Clear();
  onUpgraded.Clear();
}

}  // namespace inventory
