/*
 * Keeps the stacks to page through and an index into them, and looks the current stack up again at
 * each use instead of storing it. A new index or a changed count is therefore seen by the next
 * read. The services are held by reference, so they must outlive the presenter.
 */
#pragma once

#include <memory>
#include <vector>

#include "game/inventory/ItemStack.h"
#include "gui/core/Presenter.h"

namespace inventory {
class IInventoryManager;
class IStockService;
}  // namespace inventory
namespace player {
class IFeatureManager;
}

namespace inventory_gui {

class InventoryItemInfoWindow;

// Shows the player's goods, one stack at a time. The player can lock the items or take them apart.
//
//   NewPresenter<InventoryItemInfoPresenter>()->ShowWindow(stacks, index);
class InventoryItemInfoPresenter final : public Presenter {
 public:
  using Stacks = std::vector<std::shared_ptr<InventoryStack>>;

  InventoryItemInfoPresenter(IInventoryManager& inventoryManager, IStockService& stockManager,
                             player::IFeatureManager& featureManager)
      : _inventoryManager(inventoryManager), _stockManager(stockManager), _featureManager(featureManager) {}

  void ShowWindow(Stacks allItemList, int selectedItemIndex);

 private:
  const std::shared_ptr<InventoryStack>& current() const {
    // The check in at() covers negative indexes too: -1 becomes the largest size_t and throws
    // std::out_of_range.
    return _allItemList.at(size_t(_selectedItemIndex));
  }
  void InitWindow();
  void ShowCounts();
  void Scroll(bool forward);
  void OnLockToggle(bool isLocked);
  void AskToRemove();
  void OnRemoved();

  IInventoryManager& _inventoryManager;
  IStockService& _stockManager;
  player::IFeatureManager& _featureManager;

  Ref<InventoryItemInfoWindow> _window;
  // Shares ownership, so a stack can still be read here after its last item is taken from the
  // inventory.
  Stacks _allItemList;
  int _selectedItemIndex = 0;
};

}  // namespace inventory_gui
