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

// Names that all views of offers use.
using payments::ProductPtr;
using payments::ProductWrapper;
using OfferAction = Delegate<const std::string& /* the offer's ident */>;

// "4.99 $", or "50,000" in a currency of the game.
std::string PriceText(const ProductWrapper& offer);
// From now on a click on the button does only this, and is reported to the statistics for this offer.
void BindToOffer(ButtonProxy& button, const std::string& ident, OfferAction onClick);
// Places the rectangle by its upper left corner, measured from that of its parent.
void PlaceTopLeft(RectTransform& rect, Vector2 position);

}  // namespace offers_gui
