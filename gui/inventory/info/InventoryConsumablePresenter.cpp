/*
 * Pages through a list of consumables and resources in one window. The index picks the entry, and
 * InitItem refills the window after each change of it. Using a consumable opens a further window,
 * and refreshView is raised when that one reports back.
 */
#include "gui/inventory/info/InventoryConsumablePresenter.h"

#include "game/data/items/MiscItemTemplate.h"
#include "gui/heroes/consumables/UseConsumableWindowPresenter.h"
#include "gui/heroes/heal/HealPresenters.h"
#include "gui/inventory/info/InventoryConsumableWindow.h"
#include "gui/widgets/lists/Paging.h"

namespace inventory_gui {

// The index must lie within the list: current() reads it with at(), which throws for an empty list
// or a wrong index.
void InventoryConsumablePresenter::ShowWindow(std::vector<ConsumableItemViewModel> list, int currentIndex) {
  _miscItemsList = std::move(list);
  _currentIndex = currentIndex;
  _window = LoadWindow<InventoryConsumableWindow>();
  _window->onScrollClick.Add(this, &InventoryConsumablePresenter::OnScroll);
  _window->onUse.Add(this, &InventoryConsumablePresenter::OnUse);
  InitItem();
  // With a single entry there is nothing to scroll to.
  _window->SetArrows(_miscItemsList.size() > 1);
  _window->Show();
}

void InventoryConsumablePresenter::InitItem() {
  if (auto* consumable = std::get_if<const MiscItemTemplate*>(&current().model))
    _window->Init(**consumable, current().count, current().consumableType);
  else
    _window->Init(*std::get<const player::Resource*>(current().model));
}

void InventoryConsumablePresenter::OnScroll(bool isForward) {
  _currentIndex = TurnPage(_currentIndex, _miscItemsList.size(), isForward);
  InitItem();
}

// The window is already closing, so `refresh` keeps this presenter alive until the next window has closed.
void InventoryConsumablePresenter::OnUse() {
  // std::get would throw for a resource, but the window hides its use button for those.
  const MiscItemTemplate& item = *std::get<const MiscItemTemplate*>(current().model);
  auto refresh = StayingFor(&InventoryConsumablePresenter::RefreshView);
  // This consumable has a window of its own; the others go to the general one, which gets the
  // item.
  if (item.ident == "consumable_heal_all")
    return NewPresenter<heroes_gui::HealAllCharactersWindowPresenter>()->Show(refresh);
  auto list = NewPresenter<heroes_gui::UseConsumableWindowPresenter>();
  list->onCloseWindow.Add(refresh).Keep();
  list->ShowWindow(item);
}

}  // namespace inventory_gui
