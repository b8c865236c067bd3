/*
 * Fills the buy button with the price, the badge and the old price, and binds it to the offer. A
 * bonus takes precedence over a discount. An empty badge or an old price of 0 hides its text.
 */
#include "gui/offers/parts/SpecialOfferDiscountBuyButton.h"

#include "core/utils/StringExtensions.h"
#include "engine/ui/Text.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/controls/SetShown.h"
#include "libs/base/Text.h"

namespace offers_gui {

void SpecialOfferDiscountBuyButton::Init(const ProductWrapper& offer, bool showBadge, OfferAction onClick) {
  const RKOfferItem::ClientData& client = offer.clientData();
  std::string badge;
  double oldPrice = 0;
  if (client.additional_value) {
    badge = Format("+{0}%", *client.additional_value);
    // A price of 10 with a bonus of 50 gives 10 * 150 / 100 = 15. With a multiplier of 300 it
    // gives 30.
    oldPrice =
        offer.price() *
        (client.old_price_multiplier ? *client.old_price_multiplier : *client.additional_value + 100.0) / 100;
  } else if (int32_t discount = client.discount.value_or(0); discount != 0) {
    if (showBadge) badge = Format("-{0}%", discount);
    // A price of 7 after 30% off was 7 * 100 / 70 = 10. A discount of 100 would divide by zero, so
    // it has no old price.
    if (discount < 100) oldPrice = offer.price() * 100 / (100.0 - discount);
  }
  _price->SetText(PriceText(offer));
  SetShown(_discount, !badge.empty());
  _discount->SetText(badge);
  SetShown(_priceBeforeDiscount, oldPrice > 0);
  _priceBeforeDiscount->SetText(ToStorePriceString(oldPrice));
  BindToOffer(*_button, offer.ident(), std::move(onClick));
}

}  // namespace offers_gui
