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

// Shows on the inventory's button how full the inventory is: always if it is full, and for a moment after
// each change if it is nearly full.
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
  bool _dirty = false;  // the button hasn't shown the last change yet
  Ref<ShopGuiWindowInventoryButtonWidget> _view;
  Ref<GUIDialog> _rootWindow;
};

}  // namespace shop_gui
