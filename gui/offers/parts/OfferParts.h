#pragma once

#include <string>
#include "engine/scene/Authored.h"
#include "engine/ui/UIElement.h"
#include "game/payments/ProductWrapper.h"
#include "libs/base/Delegate.h"

namespace engine {
class CanvasGroup;
class Image;
class Text;
}  // namespace engine
namespace gui {
class ButtonProxy;
}

namespace offers_gui {

// Shorter names for the views of offers.
using payments::ProductPtr;
using payments::ProductWrapper;
using OfferAction = Delegate<const std::string& /* the offer's ident */>;

// Returns "4.99 $", or "50,000" for a price in a currency of the game.
std::string PriceText(const ProductWrapper& offer);
// Replaces the button's click handlers. Clicks are also reported to the statistics for this offer.
void BindToOffer(ButtonProxy& button, const std::string& ident, OfferAction onClick);
// Places the rectangle's upper left corner, measured from the upper left corner of its parent.
void PlaceTopLeft(RectTransform& rect, Vector2 position);

}  // namespace offers_gui
