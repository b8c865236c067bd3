/*
 * Fills the elements for the ad subscription and the premium battle pass, each in a version for
 * players who have it and one for those who don't. The versions for sale show a price, and the
 * running ones show a countdown. Both battle pass elements share BaseInit, which sets up the
 * countdown and the button, while the subclass supplies the wording.
 */
#include "gui/offers/elements/Premiums.h"

#include "core/container/LazyInjection.h"
#include "core/utils/StringExtensions.h"
#include "engine/ui/Text.h"
#include "game/rewards/IBattlePassManager.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/localisation/Texts.h"
#include "gui/offers/parts/OfferCountdown.h"
#include "gui/widgets/tooltips/Tooltip.h"

namespace offers_gui {

void AdPremiumOfferNotActivated::Init(const ProductWrapper& product, OfferAction onClick) {
  BindToOffer(*_button, product.ident(), std::move(onClick));
  // The first reward's count is the number of days, so the contents must not be empty. A count of
  // 30 with the short word "d" puts "30d" into the sentence.
  _durationText->SetText(
      Localized("offer/promotion/ad_premium_duration",
                Format("{0}{1}", product.contents().at(0).count, Localized("time/short/day"))));
  _price->SetText(Format("{0} {1}", product.price(), product.currencySymbol()));
}

void AdPremiumOfferActivated::Created() {
  // The listener is added here and not in Init, so calling Init again with a new timer adds no
  // second tooltip.
  _button->AddClickListener(this, [this] {
    Tooltip::ShowTooltip(&object(), {TooltipTextData(Localized("offer/promotion/ad_premium_tooltip"))});
  });
}

void AdPremiumOfferActivated::Init(const std::shared_ptr<Timer>& subscriptionTimer) {
  _countdown->Follow(subscriptionTimer, [](const std::string& time) {
    return Localized("offer/promotion/ad_premium_timer_duration", time);
  });
}

void BattlePassPremiumOffer::BaseInit(Delegate<> action) {
  // The time comes from the battle pass manager, not from a product, so the element for an active
  // pass needs no product. Wording is virtual and is called through the callback, which lets each
  // subclass phrase the same time differently.
  _countdown->Follow(LazyInjection<rewards::IBattlePassManager>()->remainTimer(),
                     [this](const std::string& time) { return Wording(time); });
  _button->AddClickListener(std::move(action));
}

std::string BattlePassPremiumOfferActivated::Wording(const std::string& time) const {
  return Localized("offer/promotion/pass_premium_timer_duration_full", time);
}

void BattlePassPremiumOfferNotActivated::Init(const ProductWrapper& product, Delegate<> action) {
  BaseInit(std::move(action));
  _price->SetText(ToStorePriceString(product.price()) + " " + product.currency());
}

}  // namespace offers_gui
