#pragma once

#include "game/inventory/ItemStack.h"
#include "gui/core/Presenter.h"

namespace inventory {
class IInventoryManager;
}

namespace inventory_gui {

class ConfirmRemoveItemWindow;

// Takes items apart after the player has said how many. For locked items he is asked twice.
class ConfirmRemoveItemWindowPresenter final : public Presenter {
 public:
  explicit ConfirmRemoveItemWindowPresenter(IInventoryManager& inventoryManager)
      : _inventoryManager(inventoryManager) {}

  Event<> OnUnlockItem;  // the player has agreed to unlock the item, which the listener must do
  Event<> OnRemove, OnClose;

  void ShowWindow(std::shared_ptr<InventoryStack> stack);

 private:
  void Confirm(int32_t count);
  void ConfirmInternal(int32_t count);
  void OnClosed() { OnClose.Raise(); }

  IInventoryManager& _inventoryManager;
  Ref<ConfirmRemoveItemWindow> _window;
  std::shared_ptr<InventoryStack> _itemStack;
};

}  // namespace inventory_gui
