#pragma once

#include <span>

#include "core/container/LazyInjection.h"
#include "engine/ui/UIElement.h"
#include "game/data/PriceContainer.h"
#include "game/data/Requirement.h"
#include "game/data/ResourceType.h"
#include "gui/town/TownForward.h"
#include "libs/base/Event.h"

namespace economy {
class IPriceService;
}
namespace gui {
class PriceText;
}

namespace town_gui {

// The price of a building's upgrade: a currency, which is shown on the button, and other resources.
struct LevelUpPrice {
  static LevelUpPrice Of(const ITownBuilding& building);  // empty if the building has no price

  std::vector<PriceContainer> all, resources;
  std::optional<PriceContainer> currency;
  // A requirement of the next level that the player doesn't meet, if any. Until he meets it, he can't make
  // this level's last investment.
  std::optional<Requirement> unmet;
};

// An amount of a resource that the player has or must pay. A tap on it shows a tooltip.
class BuildingResourceCounterWidget : public UIElement {
 public:
  void Initialize(const PriceContainer& price);

 protected:
  virtual void ShowCount(PriceText& text, const PriceContainer& price);

 private:
  void Created() override;

  AUTHORED(Image, _icon);
  AUTHORED(PriceText, _price);
  AUTHORED(Button, _button);
  PriceContainer _priceContainer;
};

class BuildingResourceToPayWidget final : public BuildingResourceCounterWidget {
  void ShowCount(PriceText& text, const PriceContainer& price) override;

  SETTING(Color, _hasResourcesColor);
  SETTING(Color, _notEnoughResourcesColor, 1, 0.48f, 0.42f, 1);
};

// The panel for a building's upgrade. It replaces the one for investments when these are complete.
class BuildingUpgradeWidget final : public UIElement {
 public:
  Event<> onBuyUpgradeClicked;

  void Init(int32_t currentLvl, LevelUpPrice price);
  // Shows whether the player can pay. If not, missing resources are coloured, and the button is locked.
  void RefreshPrices();
  // Ignores taps on the upgrade button for a moment: the last investment's button was in the same place.
  void IgnoreTapsForInvestments();

 private:
  static constexpr double TapsForInvestments = 0.6;  // how long taps are ignored, in seconds

  void Created() override;

  AUTHORED_LIST(BuildingResourceToPayWidget, _resourcesToPay, 4);
  AUTHORED(BuyButton, _buyUpgradeButton);
  AUTHORED(Text, _lvlCurrent);
  AUTHORED(Text, _lvlNext);
  AUTHORED(SceneObject, _noAdditionalResPanel);
  LevelUpPrice _levelUpPrice;
  double _ignoresUntil = 0;
};

// Shows how much the player has of the resources that an upgrade costs.
class BuildingResourcesCounterWidget final : public UIElement {
 public:
  void Refresh(std::span<const PriceContainer> resourcesToShow);

 private:
  AUTHORED_LIST(BuildingResourceCounterWidget, _counters, 4);
};

}  // namespace town_gui
