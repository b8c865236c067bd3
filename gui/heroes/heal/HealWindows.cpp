/*
 * Turns clicks on the heal dialogs' buy buttons into events for a presenter, and shows the prices,
 * texts and characters it passes in. Paying with an item or gems raises the event and closes the
 * dialog, while the ad button leaves it open. SetPrices and OfferVideo can be called repeatedly
 * and decide each time whether the consumable and ad buttons are shown.
 */
#include "gui/heroes/heal/HealWindows.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/economy/prices/PriceFactories.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/SetShown.h"
#include "gui/heroes/cells/CharacterMiniWidget.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/prices/BuyButton.h"

namespace heroes_gui {

void HealWindow::OnCreated() {
  auto closesWith = [this](BuyButton& button, Event<>& event) {
    // `event` refers to a member of this window, so the captured reference outlives this helper.
    button.onBuy.Add(this, [this, &event](const PriceContainer&) {
      // Raised before Close, so that the presenter has handled the purchase when listeners of
      // onClosing run.
      event.Raise();
      Close();
    });
  };
  closesWith(*_consume, OnConsume);
  closesWith(*_consumeHard, OnConsumeHard);
}

void HealWindow::SetPrices(const PriceContainer& hardPrice, const std::string& itemIdent,
                           BuyActionType action) {
  _consumeHard->SetPrice(hardPrice, action);
  SetShown(_consume, !itemIdent.empty());
  if (!itemIdent.empty()) _consume->SetPrice(PriceContainer::FromConsumable(1, itemIdent), action);
}

// ---- HealSingleCharacterWindow

void HealSingleCharacterWindow::OnCreated() {
  HealWindow::OnCreated();
  // No Close here: an ad may only shorten the rest, and the offer then goes on.
  _consumeAds->onBuy.Add(this, [this](const PriceContainer&) { OnConsumeAds.Raise(); });
}

void HealSingleCharacterWindow::Init(const std::string& characterName, const std::string& itemIdent) {
  _description->SetText(Localized(DESCRIPTION_KEY, characterName));
  if (!itemIdent.empty()) GUIConstants::LoadMiscSprite(_itemIcon, itemIdent, IconSize::small);
}

void HealSingleCharacterWindow::OfferVideo(double skippedSeconds) {
  SetShown(_consumeAds, skippedSeconds > 0);
  if (skippedSeconds > 0)
    _consumeAds->SetPrice(
        economy::AdsPriceContainer::FromSkipTimeByAds(skippedSeconds, AdActionType::skip_character_recovery),
        BuyActionType::SkipTimeByAds);
}

// ---- HealAllCharactersWidget

void HealAllCharactersWidget::Init(std::span<const CharacterPtr> characters) {
  const size_t room = _smallCharacterWidgets.size();
  // With 3 widgets, 5 characters give "+2"; 2 characters hide this counter and the third widget.
  _hidden->SetActive(characters.size() > room);
  if (characters.size() > room) _hiddenQuantity->SetText(Format("+{0}", characters.size() - room));
  for (size_t i = 0; i < room; ++i) {
    SetShown(_smallCharacterWidgets[i], i < characters.size());
    if (i >= characters.size()) continue;
    _smallCharacterWidgets[i]->Init(characters[i]);
    _smallCharacterWidgets[i]->InitCharacterByType(characters[i]);
  }
}

}  // namespace heroes_gui
