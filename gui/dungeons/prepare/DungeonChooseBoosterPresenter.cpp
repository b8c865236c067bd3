/*
 * Fills a window with consumables and reports the one that the player taps. Show gathers the items
 * for an action and hands them to ShowCustom, which loads the window, connects the carousel and
 * shows it. A tap raises onSelectItem and then closes the window.
 */
#include "gui/dungeons/prepare/DungeonChooseBoosterPresenter.h"

#include "game/inventory/consumables/IConsumableService.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"

namespace dungeons_gui {

using inventory::ConsumableWrapper;
using inventory_gui::ConsumableItemView;

int32_t DungeonChooseBoosterPresenter::CountOf(const ConsumableWrapper& item) const {
  const auto stack = _consumables.GetItem(item.ident());
  return stack ? stack->count : 0;
}

void DungeonChooseBoosterPresenter::Show(inventory::ConsumptionActionType actionType) {
  std::vector<ConsumableWrapper> items =
      _consumables.GetConsumptionActionContext(actionType)->possibleItems();
  // The context can list items that the player has run out of, and CountOf gives 0 for an item
  // without a stack.
  std::erase_if(items, [this](const ConsumableWrapper& item) { return CountOf(item) <= 0; });
  ShowCustom(std::move(items));
}

void DungeonChooseBoosterPresenter::ShowCustom(std::vector<ConsumableWrapper> items) {
  _window = LoadWindow<DungeonChooseBoosterWindow>();
  _window->ShowEmpty(items.empty());
  _items.Init(_window->carouselView, {this, &DungeonChooseBoosterPresenter::InitConsumableItemCell});
  _items.On(&ConsumableItemView::onClick, {this, &DungeonChooseBoosterPresenter::SelectConsumableItem});
  _items.Show(std::move(items));
  _window->Show();
}

void DungeonChooseBoosterPresenter::InitConsumableItemCell(ConsumableItemView& view,
                                                           const ConsumableWrapper& item) {
  view.InitFromConsumable(*item.template_, CountOf(item));
  view.InfoButtonSetEnabled(false);
}

void DungeonChooseBoosterPresenter::SelectConsumableItem(const ConsumableWrapper& item) {
  // Raised before Close, so listeners run while this window is still open.
  onSelectItem.Raise(*item.template_);
  _window->Close();
}

}  // namespace dungeons_gui
