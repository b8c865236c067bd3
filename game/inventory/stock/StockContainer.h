#pragma once

#include "game/data/shop/MapItemTemplate.h"
#include "game/inventory/stock/IStockContainer.h"

namespace inventory {

class StockContainer final : public IStockContainer {
 public:
  explicit StockContainer(std::string stockId) : _stockId(std::move(stockId)) {}

  const std::string& stockId() const override { return _stockId; }
  const std::vector<SlotBinding>& slots() const override { return _slots; }
  int32_t unlockSlotsCount() const override { return _unlockSlotsCount; }
  double priceCoefficient() const override { return _priceCoefficient; }

  bool hasFreeSlots() const override;
  bool HasPlaceFor(const InventoryItem& item) const override { return GetPossibleSlotFor(item) != nullptr; }
  bool HasItem(std::string_view ident, Rarity rarity) const override;

  // The first slot that would take the item, or null.
  const SlotBinding* GetPossibleSlotFor(const InventoryItem& item) const;
  // The first slot that shows this object, not just an equal one. Null if there is none.
  const SlotBinding* GetSlotWith(const InventoryItem& item) const;
  // Null for an unknown id.
  const SlotBinding* GetSlot(int32_t slotId) const;

  // Doesn't check whether the item fits into the slot, or whether the slot is free.
  void AddItem(const std::shared_ptr<InventoryItem>& item, int32_t slotId, ItemSource source);
  void RemoveItem(int32_t slotId);

  // Replaces all slots with new, empty ones.
  void Sync(const MapItemLevel& level, const std::vector<StockSlotTemplate>& slotTemplates);
  void SetNewMapItemLevel(const MapItemLevel& level);
  void Dispose();

 private:
  void ApplyLevel(const MapItemLevel& level);

  std::string _stockId;
  std::vector<SlotBinding> _slots;
  int32_t _unlockSlotsCount = 0;
  double _priceCoefficient = 1;
};

}  // namespace inventory
