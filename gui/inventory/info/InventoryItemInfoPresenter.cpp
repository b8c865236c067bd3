/*
 * Pages through a list of item stacks in a single window: turning a page changes the index and
 * refills the same window from the stack at that index. Lock and remove requests come back from
 * the window as events, and after handling them the presenter writes the resulting state to the
 * window again. ShowWindow has to run first, because the other methods use the list, index and
 * window that it stores.
 */
#include "gui/inventory/info/InventoryItemInfoPresenter.h"

#include "game/inventory/goods/IInventoryManager.h"
#include "game/inventory/stock/IStockService.h"
#include "game/player/IFeatureManager.h"
#include "gui/inventory/info/ConfirmRemoveItemWindowPresenter.h"
#include "gui/inventory/info/InventoryItemInfoWindow.h"
#include "gui/inventory/info/StatPanelView.h"
#include "gui/widgets/lists/Paging.h"

namespace inventory_gui {

void InventoryItemInfoPresenter::ShowWindow(Stacks allItemList, int selectedItemIndex) {
  _allItemList = std::move(allItemList);
  _selectedItemIndex = selectedItemIndex;
  _window = LoadWindow<InventoryItemInfoWindow>();
  _window->onScrollBack.Add(this, [this] { Scroll(false); });
  _window->onScrollForward.Add(this, [this] { Scroll(true); });
  _window->onLockToggle.Add(this, &InventoryItemInfoPresenter::OnLockToggle);
  _window->onRemove.Add(this, &InventoryItemInfoPresenter::AskToRemove);
  // The window is filled before it is shown, so its onShow handler already has an item to preview.
  // The index must fit the list here, since current() throws for an empty list.
  InitWindow();
  _window->Show();
}

void InventoryItemInfoPresenter::InitWindow() {
  const InventoryItem& item = *current()->item;
  _window->Init(*current(), _featureManager.IsFeatureUnlocked(FeatureType::item_lock));
  _window->statPanelView->SetPropertyWithPrimaryMultiStats(item.ExtractStats());
  _window->SetBreakdown(item.breakdown().value());
  ShowCounts();
}

void InventoryItemInfoPresenter::ShowCounts() {
  _window->SetCounts(current()->count, _stockManager.CountInStock(*current()->item));
}

void InventoryItemInfoPresenter::Scroll(bool forward) {
  _selectedItemIndex = TurnPage(_selectedItemIndex, _allItemList.size(), forward);
  InitWindow();
}

void InventoryItemInfoPresenter::OnLockToggle(bool isLocked) {
  const InventoryItem& item = *current()->item;
  // Also reached from the confirmation window's unlock event, when the item may already be in the
  // wanted state; the manager is then not called.
  if (item.isLocked() != isLocked) _inventoryManager.SetLock(item, isLocked);
  // The toggle is set from the item, not from the requested value, so it goes back if the item's
  // lock didn't change.
  _window->SetLock(item.isLocked());
  ShowCounts();
}

void InventoryItemInfoPresenter::AskToRemove() {
  auto confirm = NewPresenter<ConfirmRemoveItemWindowPresenter>();
  confirm->OnUnlockItem.Add(this, [this] { OnLockToggle(false); });
  confirm->OnRemove.Add(this, &InventoryItemInfoPresenter::OnRemoved);
  confirm->ShowWindow(current());
}

void InventoryItemInfoPresenter::OnRemoved() {
  ShowCounts();
  // A stack with 1 item left stays open with its new count; at 0 there is nothing left to show.
  if (current()->count < 1) _window->CloseWith({.withAnimation = false});
}

}  // namespace inventory_gui
