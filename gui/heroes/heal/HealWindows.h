#pragma once

#include <functional>
#include <span>

#include "gui/core/GUIDialog.h"
#include "gui/heroes/cells/Countdown.h"
#include "gui/heroes/widgets/ICharacterWidgetPresenter.h"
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

 protected:
  void OnCreated() override;
  // Without an ident it offers no consumable.
  void SetPrices(const PriceContainer& hardPrice, const std::string& itemIdent, BuyActionType action);

 private:
  AUTHORED(BuyButton, _consume);
  AUTHORED(BuyButton, _consumeHard);
};

struct CharacterHealData {
  std::string characterName;
  int64_t hardPrice = 0;
  std::string itemIdent;
  double startHeal = 0, endHeal = 0;
};

// For one character, whose rest a video may also shorten. It closes when the rest is over.
class HealSingleCharacterWindow final : public HealWindow {
 public:
  static constexpr std::string_view DESCRIPTION_KEY = "gui/window/heal/description";
  Event<> OnConsumeAds, OnAdsButtonShown;

  void Init(const CharacterHealData& data);
  // It gives the seconds that a video would skip, and is asked every second. None: there is no video.
  void SetAdvertisementSkipFunc(std::function<double()> getSkipTime);

 private:
  void OnCreated() override;
  void UpdateAdvertisementButton();

  AUTHORED(BuyButton, _consumeAds);
  AUTHORED(Image, _itemIcon);
  AUTHORED(Text, _description);

  std::function<double()> _getSkipTimeFunc;
  Countdown _countdown;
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
  void Init(std::span<const CharacterPtr> characters, const PriceContainer& price,
            const std::string& itemIdent);

 private:
  AUTHORED(HealAllCharactersWidget, _healAllWidget);
};

}  // namespace heroes_gui
