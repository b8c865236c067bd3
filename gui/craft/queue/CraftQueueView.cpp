/*
 * Shows whether the player can start a craft or buy a slot, and keeps the tiles of the running
 * crafts. Both public state setters end in SetState, which updates buttons, locks, counter and
 * badge together. Tiles are stored by slot id, so repeated requests return the same tile until it
 * is removed.
 */
#include "gui/craft/queue/CraftQueueView.h"

#include "core/container/LazyInjection.h"
#include "game/craft/slots/ICraftManager.h"
#include "gui/common/notifications/NotificationView.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/panels/InfoWidgets.h"
#include "gui/core/IGUILoader.h"
#include "gui/craft/queue/CraftSlotWidget.h"

namespace craft_gui {

void CraftQueueView::Created() {
  _blueprintButton->AddClickListener(this, onBlueprintButtonClick);
  _buySlotsButton->AddClickListener(this, onBuySlotsClick);
}

void CraftQueueView::Init(ICraftManager& craftManager) {
  _slotCounterView->Init([&craftManager] { return craftManager.GetFreeCraftSlotCount(); });
  // The counter gives way to the badge, so it has to be updated when the badge changes, which the
  // listener below does.
  _slotCounterView->SetVisibilityRule([badge = _notification] { return !badge || !badge->isVisible(); });
  _notification->onStateChanged.Add(_slotCounterView.get(), &SlotCounterView::UpdateCounter);
}

void CraftQueueView::SetHasSlotsState() { SetState(true, false); }

void CraftQueueView::SetNoSlotsState(bool featureUnlocked) { SetState(false, featureUnlocked); }

void CraftQueueView::SetState(bool hasSlots, bool canBuy) {
  _buySlotsButton->object().SetActive(canBuy);
  // Without free slots, both locks are set if buying isn't possible, and only no_slots if it is.
  _blueprintButton->SetLock(ButtonLockReasons::buy_craft_slots_lock_until, !hasSlots && !canBuy);
  _blueprintButton->SetLock(ButtonLockReasons::no_slots, !hasSlots);
  _slotCounterView->UpdateCounter();
  _notification->SetActiveState(hasSlots || canBuy);
}

Ref<CraftSlotWidget> CraftSlotQueueWidget::GetOrCreateCraftSlot(int32_t slotId) {
  if (Ref<CraftSlotWidget> known = _slots[slotId]) return known;
  auto tile = LazyInjection<IGUILoader>()->LoadWidget<CraftSlotWidget>(&_queue->object());
  _slots[slotId] = tile;
  _queue->AddElement(tile);
  return tile;
}

void CraftSlotQueueWidget::RemoveCraftSlot(int32_t slotId, bool instant) {
  // An unknown id gives an empty node, so a second removal does nothing.
  auto entry = _slots.extract(slotId);
  if (entry && entry.mapped()) _queue->DestroyElement(entry.mapped(), instant);
}

}  // namespace craft_gui
