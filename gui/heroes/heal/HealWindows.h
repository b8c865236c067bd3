#pragma once

#include <span>

#include "gui/core/GUIDialog.h"
#include "gui/heroes/widgets/ICharacterWidgetPresenter.h"
#include "gui/heroes/widgets/WidgetForward.h"
#include "gui/widgets/prices/BuyActionType.h"

namespace data {
struct PriceContainer;
}
namespace gui {
class BuyButton;
}  // namespace gui

namespace heroes_gui {

class DungeonCharacterMiniWidget;

// Offers to heal resting characters. Closes when the player pays with a consumable or gems.
class HealWindow : public GUIDialog {
 public:
  Event<> OnConsume, OnConsumeHard;
  TopBarMode uiTopBarMode() const override { return TopBarMode::hard; }
  // If `itemIdent` is empty, no consumable is offered.
  void SetPrices(const PriceContainer& hardPrice, const std::string& itemIdent, BuyActionType action);

 protected:
  void OnCreated() override;

 private:
  AUTHORED(BuyButton, _consume);
  AUTHORED(BuyButton, _consumeHard);
};

// The window for healing one character. A video ad can shorten his rest.
class HealSingleCharacterWindow final : public HealWindow {
 public:
  static constexpr std::string_view DESCRIPTION_KEY = "gui/window/heal/description";
  Event<> OnConsumeAds;

  void Init(const std::string& characterName, const std::string& itemIdent);
  // `skippedSeconds`: by how much an ad would shorten the character's rest; 0 if there is no ad.
  void OfferVideo(double skippedSeconds);

 private:
  void OnCreated() override;

  AUTHORED(BuyButton, _consumeAds);
  AUTHORED(Image, _itemIcon);
  AUTHORED(Text, _description);
};

// Shows the first few of the resting characters, and how many more there are.
class HealAllCharactersWidget final : public UIElement {
 public:
  void Init(std::span<const CharacterPtr> characters);

 private:
  AUTHORED_LIST(DungeonCharacterMiniWidget, _smallCharacterWidgets, 3);
  AUTHORED(SceneObject, _hidden);
  AUTHORED(Text, _hiddenQuantity);
};

class HealAllCharactersWindow final : public HealWindow {
 public:
  AUTHORED(HealAllCharactersWidget, healAllWidget);
};

}  // namespace heroes_gui
