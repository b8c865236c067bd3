#pragma once

#include "game/data/offers/RKOffersShowCaseLayout.h"
#include "gui/offers/parts/OfferParts.h"

namespace offers_gui {

// Chooses the template that shows an offer. An offer may name templates for players with certain markers, and
// one for all players. If a named template doesn't exist, this is logged, and the next suitable one is used.
// The last choice is the game's default template.
struct OffersShowCaseResourcesProvider {
  // Returns the template for an element of the bank's list, or none if there is no such template. `offer` is
  // null unless the element is a place for offers.
  static Ref<SceneObject> GetLayoutElementTemplate(const RKOffersShowCaseLayout::Element& element,
                                                   const ProductWrapper* offer);
  static Ref<SceneObject> GetOfferTemplate(const ProductWrapper& offer);
  static Ref<SceneObject> GetSpecialPackTemplate(const ProductWrapper& offer);

  // The name of the offer's window.
  static std::string GetFullScreenTemplateName(const ProductWrapper& offer);
  // The template of the offer's card in the side bar.
  static Ref<SceneObject> GetWidgetTemplate(const RKOfferItem& offer);
};

// The subscription that an offer sells.
std::optional<SubscriptionType> SubscriptionOf(const ProductWrapper& offer);

}  // namespace offers_gui
