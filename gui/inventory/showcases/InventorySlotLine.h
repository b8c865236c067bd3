#pragma once

#include <vector>

#include "engine/ui/UIElement.h"
#include "libs/base/Event.h"
#include "libs/base/Namespaces.h"

namespace inventory {
class IStockContainer;
struct SlotBinding;
}  // namespace inventory

namespace inventory_gui {

class InventoryItemSmall;

// The slots that a showcase gains at the level `lvl`.
struct InventoryLevelSlotData {
  int32_t lvl = 0;
  // The number of new slots, and of all slots at this level.
  int32_t slotsCount = 0, slotsLvlCount = 0;
};

// Shows the slots that a showcase gains at one level, side by side.
class InventorySlotLine final : public UIElement {
 public:
  Event<int32_t> onClick, onLock;  // raised with the slot's id

  void Init(const InventoryLevelSlotData& data) { _slotLvlData = data; }
  // Replaces all cells by new ones.
  void UpdateSlots(const IStockContainer& container, bool useFilterIconsForEmptySlot);
  const std::vector<Ref<InventoryItemSmall>>& slots() const { return _slots; }

 private:
  Ref<InventoryItemSmall> InitSlotItem(const SlotBinding& slot, bool useFilterIconsForEmptySlot,
                                       double priceCoefficient);
  void OnClick(int32_t slotId) { onClick.Raise(slotId); }
  void OnLock(int32_t slotId) { onLock.Raise(slotId); }

  // The paths of the cells' templates.
  SETTING(std::string, _invItemFull);
  SETTING(std::string, _invItemEmpty);
  SETTING(std::string, _invItemLocked);
  SETTING(std::string, _invItemFilters);
  InventoryLevelSlotData _slotLvlData;
  std::vector<Ref<InventoryItemSmall>> _slots;
};

}  // namespace inventory_gui
