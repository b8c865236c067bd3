/*
 * Builds one cell for each slot that a level adds, out of the container's full slot list. Each
 * update discards the old cells and copies new ones from the template that fits the slot's state.
 * Taps on a cell reach the window through the line's own events.
 */
#include "gui/inventory/showcases/InventorySlotLine.h"

#include <algorithm>

#include "engine/scene/Templates.h"
#include "game/inventory/stock/IStockContainer.h"
#include "gui/inventory/cells/InventoryItemSmall.h"

namespace inventory_gui {

void InventorySlotLine::UpdateSlots(const IStockContainer& container, bool useFilterIconsForEmptySlot) {
  for (const Ref<InventoryItemSmall>& old : std::exchange(_slots, {})) {
    // Hidden at once, since the object may outlive this call and would stand beside the new cells.
    old->object().SetActive(false);
    old->object().Destroy();  // not DestroyNow, because this code may run while the cell handles a tap
  }
  int32_t end = std::min(_slotLvlData.slotsLvlCount, int32_t(container.slots().size()));
  // With slotsLvlCount 5 and slotsCount 2, the line shows indexes 3 and 4. If the container has
  // only 4 slots, end is 4 and just index 3 is shown.
  for (int32_t id = _slotLvlData.slotsLvlCount - _slotLvlData.slotsCount; id < end; ++id) {
    const SlotBinding& slot = container.slots()[size_t(id)];
    Ref<InventoryItemSmall> cell =
        InitSlotItem(slot, useFilterIconsForEmptySlot, container.priceCoefficient());
    cell->object().SetName("slot" + std::to_string(slot.id));
    cell->Init(slot.id, slot.available);
    cell->onClick.Add(this, &InventorySlotLine::OnClick);
    cell->onLockClick.Add(this, &InventorySlotLine::OnLock);
    _slots.push_back(cell);
  }
}

Ref<InventoryItemSmall> InventorySlotLine::InitSlotItem(const SlotBinding& slot,
                                                        bool useFilterIconsForEmptySlot,
                                                        double priceCoefficient) {
  // Tested first, so a locked slot shows its level whatever its item or filter.
  if (!slot.available) {
    auto locked = TheTemplates().Copy<InventoryItemSmallLocked>(_invItemLocked, &object());
    locked->SetLockedLevel(_slotLvlData.lvl);
    return locked;
  }
  if (slot.isFree() && useFilterIconsForEmptySlot) {
    auto icons = TheTemplates().Copy<InventoryItemSmallMultipleIcons>(_invItemFilters, &object());
    icons->InitFilters(slot);
    return icons;
  }
  auto cell = TheTemplates().Copy<InventoryItemSmall>(slot.item ? _invItemFull : _invItemEmpty, &object());
  if (slot.item) cell->SetItem(*slot.item, priceCoefficient);
  return cell;
}

}  // namespace inventory_gui
