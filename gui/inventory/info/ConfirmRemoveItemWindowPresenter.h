#pragma once

#include "game/inventory/ItemStack.h"
#include "gui/core/Presenter.h"

namespace inventory {
class IInventoryManager;
}

namespace inventory_gui {

class ConfirmRemoveItemWindow;

// Asks the player how many items of a stack he wants to take apart, and takes them apart. If he has locked
// the items, so that they aren't sold by mistake, he must also agree to unlock them.
class ConfirmRemoveItemWindowPresenter final : public Presenter {
 public:
  explicit ConfirmRemoveItemWindowPresenter(IInventoryManager& inventoryManager)
      : _inventoryManager(inventoryManager) {}

  // Raised when the player has agreed to take apart items that he had locked. The listener must unlock them.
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
