/*
 * Connects the showcase window with the stock service. Taps become requests to add or remove an
 * item, and the service's events then redraw the slots, so the tap handlers don't touch the window
 * themselves. The current showcase is the shared state: scrolling replaces it, and later lookups
 * and requests use its id. Putting an item in takes two steps, with the target slot remembered
 * while the picker is open.
 */
#include "gui/inventory/showcases/StockContainerPresenter.h"

#include <algorithm>

#include "core/commands/IRKCommandDispatcher.h"
#include "game/inventory/goods/IInventoryManager.h"
#include "game/inventory/stock/IStockService.h"
#include "game/shop/grid/MapItemOnGrid.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/items/MapItemWrapper.h"
#include "gui/core/GUITriggers.h"
#include "gui/inventory/picker/CustomInventoryPresenter.h"
#include "gui/inventory/showcases/ShowcaseWindow.h"
#include "gui/widgets/lists/Paging.h"

namespace inventory_gui {

StockContainerPresenter::StockContainerPresenter(IStockService& stockService, IInventoryManager& inventory,
                                                 shop::IMapItemManager& mapItemManager,
                                                 IRKCommandDispatcher& dispatcher)
    : _stockService(stockService), _inventory(inventory), _dispatcher(dispatcher) {
  // The list is taken once, and scrolling moves through it in this order.
  for (const auto& item : mapItemManager.GetActiveShopItems())
    if (item->wrapper->template_().type == ShopItemType::showcase) _showcaseMapItems.push_back(item->wrapper);
  stockService.onItemAddedToStock.AddListener(this, &StockContainerPresenter::OnItemsChanged);
  stockService.onItemRemovedFromStock.AddListener(this, &StockContainerPresenter::OnItemsChanged);
}

void StockContainerPresenter::ShowShowcaseWindow(Showcase showcase) {
  // Must be set before the check below, since stockContainer looks up this showcase's id.
  _mapItemWrapper = std::move(showcase);
  if (!stockContainer()) return;
  _view = LoadWindow<ShowcaseWindow>();
  _view->onSlotClick.Add(this, &StockContainerPresenter::OnViewSlotClick);
  _view->onLockClick.Add(this, &StockContainerPresenter::OnViewLockClick);
  _view->onScroll.Add(this, &StockContainerPresenter::OnScroll);
  // Fills the window before it is shown.
  RefreshShowcase();
  _view->ShowArrows(_showcaseMapItems.size() > 1);
  _view->Show();
}

std::shared_ptr<IStockContainer> StockContainerPresenter::stockContainer() const {
  return _stockService.GetStockContainer(_mapItemWrapper->id);
}

const SlotBinding* StockContainerPresenter::FindSlot(int32_t slotId) const {
  std::shared_ptr<IStockContainer> stock = stockContainer();
  // The cast turns a negative id into a huge number, so one comparison rejects ids at both ends.
  return stock && size_t(slotId) < stock->slots().size() ? &stock->slots()[size_t(slotId)] : nullptr;
}

void StockContainerPresenter::RefreshShowcase() {
  // The stock may be gone when the player scrolls to a showcase; the window then closes instead of
  // showing old contents.
  if (std::shared_ptr<IStockContainer> stock = stockContainer())
    _view->Init(*_mapItemWrapper, *stock, _mapItemWrapper->template_().client.unique_type == 1);
  else
    _view->Close();
}

void StockContainerPresenter::OnScroll(bool isForward) {
  // Compares pointers, not ids. A showcase that wasn't among the active items when this presenter
  // was created gives the index -1.
  auto shown = std::ranges::find(_showcaseMapItems, _mapItemWrapper);
  int index = shown == _showcaseMapItems.end() ? -1 : int(shown - _showcaseMapItems.begin());
  _mapItemWrapper = _showcaseMapItems[size_t(TurnPage(index, _showcaseMapItems.size(), isForward))];
  RefreshShowcase();
}

void StockContainerPresenter::OnItemsChanged(const std::string& stockId, const Item&) {
  // The events cover every stock and can come before a window was ever opened. Testing _view first
  // keeps _mapItemWrapper from being used while it is still null.
  if (!_view || stockId != _mapItemWrapper->id) return;
  if (std::shared_ptr<IStockContainer> stock = stockContainer()) _view->RefreshSlots(*stock);
}

// ---- taps on slots

void StockContainerPresenter::OnViewSlotClick(int32_t slotId) {
  const SlotBinding* slot = FindSlot(slotId);
  // Locked slots are handled by OnViewLockClick.
  if (!slot || !slot->available) return;
  if (slot->isFree()) return ShowInventoryWindowForSlot(*slot);
  _stockService.RemoveFromStock(_mapItemWrapper->id, slot->item, ItemSource::Inventory,
                                ItemStockContext::manual, slotId);
}

void StockContainerPresenter::ShowInventoryWindowForSlot(const SlotBinding& slot) {
  // Keeps the id and not the pointer, because the player's choice comes later.
  _targetSlot = slot.id;
  IInventoryManager::Stacks spare = _inventory.GetStacksFor(slot.filter);
  // Drops locked items and stacks with no copy to spare. With 3 owned and 3 in stock the stack
  // goes; with 2 in stock it stays.
  std::erase_if(spare, [this](const IInventoryManager::Stack& stack) {
    return stack->item->isLocked() || stack->count <= _stockService.CountInStock(*stack->item);
  });
  auto picker = NewPresenter<CustomInventoryPresenter>();
  picker->onSelectInventoryItem.Add(this, &StockContainerPresenter::OnInventoryItemClick);
  picker->ShowWindow(std::move(spare), SubSortFunc::recent, false, false, GUISound::furniture_picked);
}

void StockContainerPresenter::OnInventoryItemClick(const Item& item) {
  _stockService.AddToStock(_mapItemWrapper->id, item, ItemSource::Inventory, ItemStockContext::manual,
                           _targetSlot);
}

void StockContainerPresenter::OnViewLockClick(int32_t slotId) {
  // Finds the lowest level that opens the slot, in whatever order the levels come. If levels 1, 2
  // and 3 unlock 2, 3 and 5 slots, the slot with id 2 opens at level 2 and id 3 at level 3. If no
  // level opens it, no warning is shown.
  std::optional<int32_t> opensAt;
  for (const auto& [lvl, level] : _mapItemWrapper->template_().levels)
    if (level.slots_unlocked > slotId) opensAt = std::min(lvl, opensAt.value_or(lvl));
  if (opensAt)
    _dispatcher.DispatchCommand(
        ShowWarningTrigger::Of(ButtonLockReasons::showcase_slot_lock_until, *opensAt));
}

}  // namespace inventory_gui
