/*
 * Splits the price of an upgrade and shows it: the currency goes on the button, the other parts
 * into a row of slots. BuildingUpgradeWidget keeps the price from Init, so RefreshPrices can check
 * again whether the player can pay without splitting it anew. The row of owned amounts is filled
 * by the same Fill helper, but its slots don't colour missing resources.
 */
#include "gui/town/building/LevelUpPanel.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "engine/ui/controls/Controls.h"
#include "game/data/Reward.h"
#include "game/economy/prices/IPriceService.h"
#include "game/player/requirements/IRequirementService.h"
#include "game/town/ITownBuilding.h"
#include "gui/controls/GUIConstants.h"
#include "gui/controls/GUISettings.h"
#include "gui/controls/SetShown.h"
#include "gui/localisation/PriceText.h"
#include "gui/widgets/prices/BuyButton.h"
#include "gui/widgets/tooltips/TooltipLibrary.h"
#include "libs/base/Clock.h"
#include "libs/logging/CustomLog.h"

namespace town_gui {

namespace {
constexpr localisation::NumberStyle Short{.shortValue = true, .superShort = true, .adaptiveFraction = true};
}

LevelUpPrice LevelUpPrice::Of(const ITownBuilding& building) {
  LevelUpPrice price{.all = building.levelUpPrice()};
  for (const PriceContainer& part : price.all) {
    // Just the first soft or hard part becomes the currency. With 500 soft, 20 of a resource and 3
    // hard, the button gets the 500, and resources holds the other two.
    if (!price.currency && (part.isHardPrice() || part.isSoftPrice()))
      price.currency = part;
    else
      price.resources.push_back(part);
  }
  // Without data for a next level there is nothing to require, so unmet stays empty.
  if (const MilestoneData* next = building.GetLevelData(building.level() + 1))
    price.unmet = LazyInjection<player::IRequirementService>()->FirstFailing(next->reqs);
  return price;
}

// ---- BuildingResourceCounterWidget

void BuildingResourceCounterWidget::Created() {
  _button->onClick.Add(this, [this] {
    // Reads _priceContainer at the time of the click, so a reused slot describes its present
    // resource.
    TooltipLibrary::ShowRewardTooltip(
        &object(), Reward{.type = _priceContainer.type, .item = _priceContainer.item, .count = 1});
  });
}

void BuildingResourceCounterWidget::Initialize(const PriceContainer& price) {
  _priceContainer = price;
  GUIConstants::LoadRewardSprite(_icon, price.type, price.item);
  ShowCount(*_price, price);
  // Must follow ShowCount, as it measures the formatted text: four characters such as 1.2K get
  // size 42, five such as 12.5K get 36.
  _price->rawText()->SetFontSize(_price->rawText()->text().size() < 5 ? 42 : 36);
}

void BuildingResourceCounterWidget::ShowCount(PriceText& text, const PriceContainer& price) {
  text.Init(price, false, Short);
}

void BuildingResourceToPayWidget::ShowCount(PriceText& text, const PriceContainer& price) {
  text.Init(price, _hasResourcesColor, _notEnoughResourcesColor, Short);
}

namespace {

template <class Slot>
void Fill(std::vector<Ref<Slot>>& slots, std::span<const PriceContainer> prices) {
  // Comes first because the loop walks the slots, not the prices. Surplus slots are hidden, not
  // removed: four slots and two prices leave the last two inactive.
  MakeAsMany(slots, prices.size());
  for (size_t i = 0; i < slots.size(); ++i) {
    slots[i]->object().SetActive(i < prices.size());
    if (i < prices.size()) slots[i]->Initialize(prices[i]);
  }
}

}  // namespace

// ---- BuildingUpgradeWidget

void BuildingUpgradeWidget::Created() {
  _buyUpgradeButton->onBuy.Add(this, [this](const PriceContainer&) {
    if (TheClock().realTime() > _ignoresUntil) onBuyUpgradeClicked.Raise();
  });
}

void BuildingUpgradeWidget::IgnoreTapsForInvestments() {
  // Called at 10.0, this drops taps up to and including 10.6.
  _ignoresUntil = TheClock().realTime() + TapsForInvestments;
}

void BuildingUpgradeWidget::Init(int32_t currentLvl, LevelUpPrice price) {
  _levelUpPrice = std::move(price);
  _lvlCurrent->SetText(std::to_string(currentLvl));
  _lvlNext->SetText(std::to_string(currentLvl + 1));
  // An empty price isn't an error; one that has parts but no currency is, since the button would
  // have nothing to show.
  if (!_levelUpPrice.all.empty() && !_levelUpPrice.currency)
    CustomLog::LogError("Can't get price for upgrade button!");
  RefreshPrices();
}

void BuildingUpgradeWidget::RefreshPrices() {
  if (_levelUpPrice.all.empty()) return;
  _noAdditionalResPanel->SetActive(_levelUpPrice.resources.empty());
  Fill(_resourcesToPay, _levelUpPrice.resources);

  _buyUpgradeButton->SetPrice(_levelUpPrice.currency, BuyActionType::Upgrade);
  // Locks from the last refresh are cleared before new ones are chosen. An unmet requirement takes
  // precedence, so the player gets that reason even if he can't pay either.
  _buyUpgradeButton->TryClearLocks();
  if (_levelUpPrice.unmet)
    return _buyUpgradeButton->SetLock(ButtonLockReasons::requirement_not_met, true, *_levelUpPrice.unmet);
  if (LazyInjection<economy::IPriceService>()->CanPay(_levelUpPrice.all)) return;
  _buyUpgradeButton->SetLock(_levelUpPrice.currency, "gui/general/button/upgrade", nullptr,
                             ButtonLockReasons::not_enough_resources_for_building, Rgb(0xABABAB));
}

void BuildingResourcesCounterWidget::Refresh(std::span<const PriceContainer> resourcesToShow) {
  object().SetActive(!resourcesToShow.empty());
  Fill(_counters, resourcesToShow);
}

}  // namespace town_gui
