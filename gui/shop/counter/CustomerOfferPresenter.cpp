/*
 * Shows the goods that the player can suggest to a buyer, and reports the chosen one. ShowWindow
 * sorts the stacks and pairs each with a price modifier, the carousel has InitInventoryItemCell
 * fill a card from each pair, and a click raises onSelectInventoryItem and closes the window. The
 * customer must be stored before the cards are filled, because the energy depends on him.
 */
#include "gui/shop/counter/CustomerOfferPresenter.h"

#include "core/audio/AudioHelper.h"
#include "engine/ui/Text.h"
#include "game/customers/models/Visitor.h"
#include "game/inventory/sorting/SortFunctionsVault.h"
#include "game/inventory/stock/IStockService.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/lists/ScrollRectCarouselView.h"
#include "libs/logging/CustomLog.h"

namespace shop_gui {

void CustomerOfferItemView::SetVip(bool isVip) {
  _vipTopGroup->SetActive(isVip);
  _priceVipGroup->SetActive(isVip);
  if (_priceDefaultGroup) _priceDefaultGroup->SetActive(!isVip);
  const GUISettings& settings = GUIConstants::settings();
  _priceText->SetColor(isVip ? settings.vipShowCaseSettings.SoftPriceColor
                             : settings.resourceIcons.SoftColor);
}

auto CustomerOfferWindow::GetElements() const -> Elements {
  return inventory_gui::InventoryItemView::ElementsBelow(*carouselView->itemsRoot());
}

void CustomerOfferPresenter::ShowWindow(std::vector<Stack> data,
                                        std::shared_ptr<customers::Visitor> customer) {
  _customer = std::move(customer);
  std::vector<Offer> offers;
  for (Stack& stack :
       inventory::SortFactory::CreateForInventory(inventory::SubSortFunc::recent).Sort(std::move(data))) {
    auto showcase = _stockService.GetBestStockWithItem(stack->item->ident(), stack->item->rarity());
    // A showcase can only raise the price: a coefficient of 0.8, or no showcase at all, gives 1,
    // while 1.25 is kept.
    offers.push_back({std::move(stack), showcase ? std::max<double>(1, showcase->priceCoefficient()) : 1});
  }
  _window = LoadWindow<CustomerOfferWindow>();
  _offers.Init(_window->carouselView, {this, &CustomerOfferPresenter::InitInventoryItemCell});
  _offers.On(&CustomerOfferItemView::onSelectionButtonClicked,
             {this, &CustomerOfferPresenter::InventoryItemClick});
  _offers.Show(std::move(offers));
  _window->Show();
}

void CustomerOfferPresenter::InitInventoryItemCell(CustomerOfferItemView& view, const Offer& offer) {
  const inventory::InventoryItem& item = *offer.stack->item;
  // The cast drops the fraction, so a price of 110 with a modifier of 1.25 is 137.5 and shows 137.
  view.Init(item, Localized(item.template_().client.title), offer.stack->count,
            int64_t(item.softPrice() * offer.priceMod));
  // The value is a cost, so its sign is turned for display: 10 becomes -10.
  view.SetEnergyPrice(-item.GetSuggestValueFor(*_customer, true).energy);
  // Exactly 1 means that no showcase raises the price, so the card stays plain.
  view.SetVip(offer.priceMod > 1);
}

void CustomerOfferPresenter::InventoryItemClick(const Offer& offer) {
  CustomLog::Log("Select " + offer.stack->item->ident());
  AudioHelper::PlayGUISound(GUISound::click);
  // The listeners get the item before the window starts to close.
  onSelectInventoryItem.Raise(offer.stack->item);
  if (_window) _window->CloseWith({.withAnimation = false});
}

}  // namespace shop_gui
