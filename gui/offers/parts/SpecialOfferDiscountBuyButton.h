#pragma once

#include "gui/offers/parts/OfferParts.h"

namespace offers_gui {

// The button that buys an offer for money. It shows the price, and for a discount also the old price and a
// badge.
class SpecialOfferDiscountBuyButton final : public UIElement {
 public:
  // If `showBadge` is false, discounts ("-30%") have no badge. Bonuses ("+50%") always have one.
  void Init(const ProductWrapper& offer, bool showBadge, OfferAction onClick);

 private:
  AUTHORED(ButtonProxy, _button);
  AUTHORED(Text, _price);
  AUTHORED(Text, _priceBeforeDiscount);
  AUTHORED(Text, _discount);  // the badge, for example "-30%"
};

}  // namespace offers_gui
