#pragma once

#include "gui/offers/parts/OfferParts.h"

namespace offers_gui {

// The button that buys an offer for money: its price, and for a bargain the old price and a badge.
class SpecialOfferDiscountBuyButton final : public UIElement {
 public:
  // Without `showBadge` a discount shows only by the old price; a bonus always has its badge.
  void Init(const ProductWrapper& offer, bool showBadge, OfferAction onClick);

 private:
  AUTHORED(ButtonProxy, _button);
  AUTHORED(Text, _price);
  AUTHORED(Text, _priceBeforeDiscount);
  AUTHORED(Text, _discount);  // the text is its own badge
};

}  // namespace offers_gui
