#pragma once

#include "game/inventory/ItemStack.h"
#include "gui/core/Presenter.h"

namespace inventory {
class IInventoryManager;
}

namespace inventory_gui {

class ConfirmRemoveItemWindow;

// Takes apart as many items of a stack as the player says. He must also agree to unlock locked items.
class ConfirmRemoveItemWindowPresenter final : public Presenter {
 public:
  explicit ConfirmRemoveItemWindowPresenter(IInventoryManager& inventoryManager)
      : _inventoryManager(inventoryManager) {}

  // Raised when the player agrees to take locked items apart. The listener must unlock them.
  Event<> OnUnlockItem;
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
