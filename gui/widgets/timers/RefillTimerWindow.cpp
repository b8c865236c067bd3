/*
 * Shows how much of a resource the player has and offers to refill it for hard currency or guild
 * coins. Init stores the price, whose item names the resource and whose count is the full amount,
 * then checks the factory and draws the values. Resource and limit changes lead back to
 * UpdateValues, which swaps between the buy buttons and the continue button.
 */
#include "gui/widgets/timers/RefillTimerWindow.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/economy/prices/IPriceService.h"
#include "game/economy/prices/IRefillService.h"
#include "game/player/IFeatureManager.h"
#include "game/player/industries/IIndustriesService.h"
#include "game/player/resources/IResourceLimitService.h"
#include "game/player/resources/IResourceService.h"
#include "gui/controls/GUIConstants.h"
#include "gui/localisation/Texts.h"
#include "gui/widgets/CustomProgressBar.h"
#include "gui/widgets/Grayscaler.h"
#include "gui/widgets/prices/BuyButton.h"

namespace gui {
namespace {

bool HasGuilds() { return LazyInjection<player::IFeatureManager>()->IsFeatureUnlocked(FeatureType::guild); }

}  // namespace

TopBarMode RefillTimerWindow::uiTopBarMode() const {
  return HasGuilds() ? TopBarMode::hard | TopBarMode::guildcoin : TopBarMode::hard;
}

void RefillTimerWindow::OnCreated() {
  // The handlers read the resource type only when a purchase is made, so they can be connected
  // before Init has set it.
  _hardBuyButton->onBuy.Add(this,
                            [this](const PriceContainer&) { _refillService->RefillByHard(_resourceType); });
  _guildCoinsBuyButton->onBuy.Add(
      this, [this](const PriceContainer&) { _refillService->RefillByGuildCoin(_resourceType); });
  _continuesBtn->AddClickListener(this, [this] { CloseWith({.withAnimation = false}); });
}

void RefillTimerWindow::Init(const PriceContainer& price) {
  _price = price;
  // An item name that matches no resource type falls back to the default value instead of failing.
  _resourceType = ParseEnum<ResourceType>(price.item).value_or(ResourceType::defaultValue);
  _name->SetText(Localized(LocalizationUtils::GetResourceNameKey(price.item)));
  GUIConstants::LoadResourceSprite(_icon, price.item);
  // Must precede UpdateValues, which reads _isFactoryActive and sets the progress that makes a
  // changed `blocked` visible.
  CheckFactory();
  UpdateValues();
  LazyInjection<player::IResourceLimitService>()->OnResourceLimitChange.Add(this,
                                                                            &RefillTimerWindow::OnChange);
  LazyInjection<player::IResourceService>()->OnChangeResource.Add(this, &RefillTimerWindow::OnChange);
}

void RefillTimerWindow::CheckFactory() {
  const player::IResourceFactory* factory =
      LazyInjection<player::IIndustriesService>()->GetFactory(_resourceType);
  // A missing factory counts as inactive. The result is kept until the next Init; UpdateValues
  // doesn't ask again.
  _isFactoryActive = factory && factory->IsProductionAvailable();
  _imageGrayscaler->SetGrayscaleMode(!_isFactoryActive);
  _imageCanvasGroup->SetAlpha(_isFactoryActive ? 1 : 0.5f);
  _nameCanvasGroup->SetAlpha(_isFactoryActive ? 1 : 0.5f);
  _progressBar->blocked = !_isFactoryActive;
  _lockedImageObject->SetActive(!_isFactoryActive);
}

// Serves both events. The number they bring is ignored, because UpdateValues counts afresh.
void RefillTimerWindow::OnChange(ResourceType type, int64_t) {
  if (type == _resourceType) UpdateValues();
}

void RefillTimerWindow::UpdateValues() {
  int64_t current = LazyInjection<economy::IPriceService>()->CountByPlayer(_price);
  _count->SetText(Format("{0}/{1}", current, _price.count));
  // With 30 of 50 the text is 30/50 and the bar stands at 0.6. A count of 0 gives an empty bar
  // rather than a division by zero.
  _progressBar->SetProgress(_price.count > 0 ? float(current) / float(_price.count) : 0);

  auto reason = economy::RefillErrorReason::None;
  // Called only for the reason it writes. An internal error rules out the refill, while any other
  // reason leaves the buy buttons in place.
  _refillService->CanRefillByHard(_resourceType, {}, reason);
  bool canRefill =
      current < _price.count && _isFactoryActive && reason != economy::RefillErrorReason::Internal;
  // Either the continue button or the hard currency button is visible, never both. The guild coin
  // button also needs guilds to be unlocked.
  _continuesBtn->object().SetActive(!canRefill);
  _hardBuyButton->object().SetActive(canRefill);
  _guildCoinsBuyButton->object().SetActive(canRefill && HasGuilds());
  // Prices are requested only while the buttons that show them are visible.
  if (!canRefill) return;
  _hardBuyButton->SetPrice(
      PriceContainer::FromResource(_refillService->RefillHardPrice(_resourceType), ResourceType::hard),
      BuyActionType::Refill);
  _guildCoinsBuyButton->SetPrice(
      PriceContainer::FromResource(_refillService->RefillGuildCoinPrice(_resourceType),
                                   ResourceType::guildcoin),
      BuyActionType::Refill);
}

}  // namespace gui
