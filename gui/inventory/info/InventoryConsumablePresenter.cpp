#include "gui/inventory/info/InventoryConsumablePresenter.h"

#include "core/commands/NotOpenYet.h"
#include "game/data/items/MiscItemTemplate.h"
#include "gui/inventory/info/InventoryConsumableWindow.h"
#include "gui/inventory/info/Paging.h"

namespace inventory_gui {

void InventoryConsumablePresenter::ShowWindow(std::vector<ConsumableItemViewModel> list, int currentIndex) {
  _miscItemsList = std::move(list);
  _currentIndex = currentIndex;
  _window = LoadWindow<InventoryConsumableWindow>();
  _window->onScrollClick.Add(this, &InventoryConsumablePresenter::OnScroll);
  _window->onUse.Add(this, &InventoryConsumablePresenter::OnUse);
  InitItem();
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

// Each of these windows raises `refreshView` when it is used, and when it closes.
void InventoryConsumablePresenter::OnUse() {
  if (std::get<const MiscItemTemplate*>(current().model)->ident == "consumable_heal_all")
    NotOpenYet("heal all");
  else
    NotOpenYet("use consumable");
}

}  // namespace inventory_gui
