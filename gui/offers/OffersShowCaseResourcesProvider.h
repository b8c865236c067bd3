#pragma once

#include "game/data/offers/RKOffersShowCaseLayout.h"
#include "gui/offers/parts/OfferParts.h"

namespace offers_gui {

// Finds the template that shows an offer. The offer can name one template for all players, and others for
// players to whom the server has given a certain marker. If none of these can be loaded, a default template
// is used.
struct OffersShowCaseResourcesProvider {
  // Returns the template for an element of the bank's list, or none if there is no such template. `offer` is
  // what the element sells, or null for a header.
  static Ref<SceneObject> GetLayoutElementTemplate(const RKOffersShowCaseLayout::Element& element,
                                                   const ProductWrapper* offer);
  static Ref<SceneObject> GetOfferTemplate(const ProductWrapper& offer);
  static Ref<SceneObject> GetSpecialPackTemplate(const ProductWrapper& offer);

  // The template of the offer's popup.
  static std::string GetFullScreenTemplateName(const ProductWrapper& offer);
  // The template of the offer's card in the side bar.
  static Ref<SceneObject> GetWidgetTemplate(const RKOfferItem& offer);
};

// The subscription that the offer sells, if any.
std::optional<SubscriptionType> SubscriptionOf(const ProductWrapper& offer);

}  // namespace offers_gui
