/*
 * Opens the window for a stack and breaks the number of items confirmed there. Locked items take a
 * detour through a warning popup, and both ways end in ConfirmInternal.
 */
#include "gui/inventory/info/ConfirmRemoveItemWindowPresenter.h"

#include "game/inventory/goods/IInventoryManager.h"
#include "gui/controls/GUIUtils.h"
#include "gui/inventory/info/ConfirmRemoveItemWindow.h"

namespace inventory_gui {

void ConfirmRemoveItemWindowPresenter::ShowWindow(std::shared_ptr<InventoryStack> stack) {
  _itemStack = std::move(stack);
  _window = LoadWindow<ConfirmRemoveItemWindow>();
  _window->Confirm.Add(this, &ConfirmRemoveItemWindowPresenter::Confirm);
  _window->onClosed.Add(this, &ConfirmRemoveItemWindowPresenter::OnClosed);
  _window->InitItem(*_itemStack);
  _window->Show();
}

void ConfirmRemoveItemWindowPresenter::Confirm(int32_t count) {
  const InventoryItem& item = *_itemStack->item;
  if (!item.isLocked()) return ConfirmInternal(count);
  auto agreed = [this, count] {
    // Comes before the breaking, so that the listener can unlock the items first.
    OnUnlockItem.Raise();
    ConfirmInternal(count);
  };
  GUIUtils::ShowLockedItemWarningPopup(item.template_(), item.rarity(), {this, agreed});
}

void ConfirmRemoveItemWindowPresenter::ConfirmInternal(int32_t count) {
  // Read here and not in Confirm, so that changes while the warning was open count too: with 5
  // asked for and 3 left, 3 are broken.
  count = std::min(count, _itemStack->count);  // customers may have bought some meanwhile
  if (count > 0) _inventoryManager.BreakInventoryItem(*_itemStack->item, count);
  OnRemove.Raise();
  if (_window) _window->CloseWith({});
}

}  // namespace inventory_gui
