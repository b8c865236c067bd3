#include "gui/customisation/PlayerCustomizationShoppingListPresenter.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "engine/input/InputModule.h"
#include "game/customisation/ICustomisationManager.h"
#include "game/customisation/preview/PlayerPreviewCustomizationService.h"
#include "game/economy/prices/IPriceService.h"
#include "game/offers/OpenBank.h"
#include "game/player/resources/IResourceService.h"
#include "gui/core/GUITriggers.h"
#include "gui/core/IGUIManager.h"

namespace customisation_gui {

void PlayerCustomizationShoppingListPresenter::Show() {
  _window = _guiManager->LoadWindow<PlayerCustomizationShoppingListWindow>();
  _rows.emplace();
  _rows->Init(_window->carousel);
  _rows->On(&PlayerCustomizationShoppingListItemView::onRemove,
            {this, [this](const CustomisationItemPtr& entry) {
               InputModule::RenewTapped();  // a quick second tap must not remove the next row
               PutBack(entry);
               Refresh();
             }});
  _window->onRemoveAll.Add(this, [this] {
    for (const CustomisationItemPtr& entry : _tryOn.GetShoppingList()) PutBack(entry);
    _window->Close();
  });
  _window->onCommit.Add(this, &PlayerCustomizationShoppingListPresenter::Commit);
  _resourceChanges = LazyInjection<player::IResourceService>()->OnChangeResource.Add(
      [this](ResourceType, int64_t) { ShowTotals(); });
  _rows->Show(_tryOn.GetShoppingList());
  ShowTotals();
  _window->Show();
}

PriceContainer PlayerCustomizationShoppingListPresenter::CalculateTotalPrice(ResourceType currency) const {
  PriceContainer total = PriceContainer::FromResource(0, currency);
  for (const CustomisationItemPtr& entry : _tryOn.GetShoppingList())
    if (entry->price().item == total.item) total.count += entry->price().count;
  return total;
}

void PlayerCustomizationShoppingListPresenter::ShowTotals() {
  if (_window)
    _window->SetTotalPrice(CalculateTotalPrice(ResourceType::soft), CalculateTotalPrice(ResourceType::hard));
}

void PlayerCustomizationShoppingListPresenter::Refresh() {
  _rows->Show(_tryOn.GetShoppingList());
  ShowTotals();
  if (_rows->items().empty()) _window->Close();
}

void PlayerCustomizationShoppingListPresenter::PutBack(const CustomisationItemPtr& entry) {
  if (!FindItem(_tryOn.choosedItems(), entry->ident())) return _tryOn.RemoveColorFromAllItems(*entry);
  // `true` also removes the item's chosen colour, which would otherwise stay on the shopping list.
  _tryOn.UnSetPreviewItem(entry, true);
  // The figure wears a copy of the slot's saved item, because trying on colours must not change that item.
  for (const CustomisationItemPtr& worn : _customisationManager->avatarItems())
    if (worn->slot() == entry->slot())
      _tryOn.SetPreviewItem(std::make_shared<CustomisationItem>(*worn), false);
}

void PlayerCustomizationShoppingListPresenter::Commit() {
  if (!_priceService->CanPay(CalculateTotalPrice(ResourceType::soft)))
    return _dispatcher->DispatchCommand(ShowWarningTrigger::Of(WarningCode::not_enough_soft));
  if (!_priceService->CanPay(CalculateTotalPrice(ResourceType::hard))) return offers::OpenBank();

  std::vector<std::string> idents;
  for (const CustomisationItemPtr& entry : _tryOn.GetShoppingList()) idents.emplace_back(entry->ident());
  _customisationManager->BuyCustomisationItems(idents);
  // After a purchase, only free colours may be left on the list. If an item with a price is left, the payment
  // has failed. The checks above cover only soft and hard currency.
  auto costs = [](const CustomisationItemPtr& entry) { return !entry->price().IsFree(); };
  if (std::ranges::any_of(_tryOn.GetShoppingList(), costs)) return Refresh();
  _window->Close();
  onBought.Raise();
}

}  // namespace customisation_gui
