#pragma once

#include <memory>
#include <vector>

#include "gui/core/Presenter.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace inventory {
class IInventoryManager;
class InventoryItem;
class IStockContainer;
class IStockService;
struct SlotBinding;
}  // namespace inventory
namespace shop {
class IMapItemManager;
class MapItemWrapper;
}  // namespace shop

namespace inventory_gui {

class ShowcaseWindow;

// Shows the items in a showcase. The player can put items in or take them out, and go to other showcases.
//
//   NewPresenter<StockContainerPresenter>()->ShowShowcaseWindow(showcase);
class StockContainerPresenter final : public Presenter {
 public:
  using Showcase = std::shared_ptr<shop::MapItemWrapper>;

  StockContainerPresenter(IStockService& stockService, IInventoryManager& inventory,
                          shop::IMapItemManager& mapItemManager, IRKCommandDispatcher& dispatcher);

  // Does nothing for furniture that isn't a showcase.
  void ShowShowcaseWindow(Showcase showcase);

 private:
  using Item = std::shared_ptr<InventoryItem>;

  // stockContainer and FindSlot return null if the showcase or the slot doesn't exist.
  std::shared_ptr<IStockContainer> stockContainer() const;
  const SlotBinding* FindSlot(int32_t slotId) const;

  void RefreshShowcase();
  void OnScroll(bool isForward);
  void OnItemsChanged(const std::string& stockId, const Item&);
  void OnViewSlotClick(int32_t slotId);
  void OnViewLockClick(int32_t slotId);
  void ShowInventoryWindowForSlot(const SlotBinding& slot);
  void OnInventoryItemClick(const Item& item);

  IStockService& _stockService;
  IInventoryManager& _inventory;
  IRKCommandDispatcher& _dispatcher;
  std::vector<Showcase> _showcaseMapItems;
  Showcase _mapItemWrapper;  // the showcase that the window shows
  Ref<ShowcaseWindow> _view;
  int32_t _targetSlot = 0;  // the slot for which the player is choosing an item
};

}  // namespace inventory_gui
