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

// Ends rests for a consumable or for gems, and closes at either.
class HealWindow : public GUIDialog {
 public:
  Event<> OnConsume, OnConsumeHard;
  TopBarMode uiTopBarMode() const override { return TopBarMode::hard; }
  // Without an ident it offers no consumable.
  void SetPrices(const PriceContainer& hardPrice, const std::string& itemIdent, BuyActionType action);

 protected:
  void OnCreated() override;

 private:
  AUTHORED(BuyButton, _consume);
  AUTHORED(BuyButton, _consumeHard);
};

// For one character, whose rest a video may also shorten.
class HealSingleCharacterWindow final : public HealWindow {
 public:
  static constexpr std::string_view DESCRIPTION_KEY = "gui/window/heal/description";
  Event<> OnConsumeAds;

  void Init(const std::string& characterName, const std::string& itemIdent);
  // `skippedSeconds` is what the video would skip; 0: there is no video.
  void OfferVideo(double skippedSeconds);

 private:
  void OnCreated() override;

  AUTHORED(BuyButton, _consumeAds);
  AUTHORED(Image, _itemIcon);
  AUTHORED(Text, _description);
};

// The first few of those who rest, and how many more there are.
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
