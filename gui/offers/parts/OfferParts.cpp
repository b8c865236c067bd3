/*
 * Helpers for offer widgets that format a price, bind a button to an offer and place a rectangle.
 */
#include "gui/offers/parts/OfferParts.h"

#include "core/utils/StringExtensions.h"
#include "engine/ui/RectTransform.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/localisation/Texts.h"

namespace offers_gui {

std::string PriceText(const ProductWrapper& offer) {
  if (offer.offerItem().IsInnerOffer()) return TextValueFormatter::FormatNumerical(int64_t(offer.price()));
  return ToStorePriceString(offer.price()) + " " + offer.currencySymbol();
}

void BindToOffer(ButtonProxy& button, const std::string& ident, OfferAction onClick) {
  // Without this, a button that is bound again would also call the handler of the earlier offer.
  button.ClearAllListners();
  button.SetStatMeta(ident);
  button.AddClickListener([ident, onClick] { onClick(ident); });
}

void PlaceTopLeft(RectTransform& rect, Vector2 position) {
  // The y axis points up, so places below the parent's top edge have a negative y.
  rect.SetAnchors({0, 1}, {0, 1});
  rect.SetPivot({0, 1});
  rect.SetAnchoredPosition(position);
}

}  // namespace offers_gui
