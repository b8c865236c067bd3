#pragma once

#include "game/inventory/IStashLimitService.h"
#include "game/inventory/goods/IInventoryManager.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace gui {
class GUIDialog;
}

namespace shop_gui {

class ShopGuiWindowInventoryButtonWidget;

// Shows a bar on the inventory's button that says how full the inventory is. If the inventory is full, the
// bar is always shown. If the inventory is nearly full, the bar is shown for a moment after each change.
class InventoryButtonPresenter final : public Tracked {
 public:
  using Limits = inventory::IStashLimitService<InventoryItemTemplate>;
  InventoryButtonPresenter(inventory::IInventoryManager& inventory, Limits& limits,
                           IRKCommandDispatcher& dispatcher);

  void Bind(const Ref<ShopGuiWindowInventoryButtonWidget>& view, const Ref<GUIDialog>& rootWindow);

 private:
  void OnStackChanged(const inventory::IInventoryManager::Stack&, inventory::ItemSource source, int32_t);
  void OnSyncReady() { UpdateButtonView(false); }
  void OnRootWindowShow();
  void OnAnimationCompleted() { _dirty = false; }
  void UpdateButtonView(bool needToAnimate);

  inventory::IInventoryManager& _inventoryManager;
  Limits& _inventoryLimitService;
  IRKCommandDispatcher& _dispatcher;
  bool _dirty = false;  // the inventory has changed, but the button hasn't shown this yet
  Ref<ShopGuiWindowInventoryButtonWidget> _view;
  Ref<GUIDialog> _rootWindow;
};

}  // namespace shop_gui
