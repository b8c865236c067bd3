/*
 * Fills in the windows of a building purchase and turns their buttons into events. The offer and
 * the thanks share ShowMaster, which sets the master's name, the words and the building's
 * description; they pass it different keys for the words, and the offer adds icon, title, type and
 * two prices. OnCreated connects the buttons, and Init supplies the content. The windows carry out
 * no purchase themselves: a presenter listens to the events and acts.
 */
#include "gui/town/purchase/PurchaseWindows.h"

#include "engine/ui/Text.h"
#include "game/town/ITownBuilding.h"
#include "gui/controls/GUIConstants.h"
#include "gui/localisation/Texts.h"
#include "gui/town/purchase/DescriptionWidgets.h"
#include "gui/widgets/prices/BuyButton.h"

namespace town_gui {

// `wordsKey` is a localisation key, not a finished text.
void BuildingMasterWindow::ShowMaster(const ITownBuilding& building, const std::string& wordsKey) {
  _masterName->SetText(Localized(building.template_().client.worker_name));
  _masterBuyDescription->SetText(Localized(wordsKey));
  _buyBuildingWidget->Init(building);
}

TopBarMode BuyBuildingWindow::uiTopBarMode() const {
  return TopBarMode::hard | TopBarMode::soft | TopBarMode::playerLevel;
}

void BuyBuildingWindow::OnCreated() {
  // The price that the button reports is ignored; the deal type alone tells the listener how the
  // player wants to pay.
  _softBuyButton->onBuy.Add(this, [this](const PriceContainer&) { onBuy.Raise(DealType::deal_soft); });
  _hardBuyButton->onBuy.Add(this, [this](const PriceContainer&) { onBuy.Raise(DealType::deal_hard); });
}

void BuyBuildingWindow::Init(const ITownBuilding& building) {
  GUIConstants::LoadBuildingsIcon(_buildingIcon, building.ident());
  _buildingName->SetText(Localized(LocalizationUtils::GetBuildingTitleKey(building.ident())));
  _buildingType->SetText(Localized(LocalizationUtils::GetBuildingTypeKey(building.type())));
  // Each price is asked for with the same deal type that its button raises in OnCreated. The two
  // must stay in step, or the player would see one price and choose another deal.
  _softBuyButton->SetPrice(
      PriceContainer::FromResource(building.PurchasePriceCount(DealType::deal_soft), ResourceType::soft),
      BuyActionType::Unlock);
  _hardBuyButton->SetPrice(
      PriceContainer::FromResource(building.PurchasePriceCount(DealType::deal_hard), ResourceType::hard),
      BuyActionType::Unlock);
  ShowMaster(building, building.template_().client.unlock_greeting);
}

void UnlockBuildingWindow::OnCreated() { _continueButton->AddClickListener(this, onClick); }

// Unlike ShowMaster, this takes a text that is already localised.
void UnlockBuildingWindow::Init(const std::string& name) { _buildingName->SetText(name); }

void CompleteBuyBuildingWindow::OnCreated() { _openWindow->AddClickListener(this, onOpenBuilding); }

void CompleteBuyBuildingWindow::Init(const ITownBuilding& building) {
  ShowMaster(building, building.template_().client.unlock_complete);
}

}  // namespace town_gui
