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

using payments::ProductPtr;
using payments::ProductWrapper;
using OfferAction = Delegate<const std::string& /* the offer's ident */>;

// Returns "4.99 $", or "50,000" for a price in a currency of the game.
std::string PriceText(const ProductWrapper& offer);
// Makes `onClick` the button's only click handler. The statistics on clicks contain the offer's ident.
void BindToOffer(ButtonProxy& button, const std::string& ident, OfferAction onClick);
// Places the rectangle's upper left corner, measured from the upper left corner of its parent.
void PlaceTopLeft(RectTransform& rect, Vector2 position);

}  // namespace offers_gui
