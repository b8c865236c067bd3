#pragma once

#include "game/data/offers/RKOffersShowCaseLayout.h"
#include "gui/offers/parts/OfferParts.h"

namespace offers_gui {

// Chooses the template that shows an offer. An offer may name special templates for players with certain
// markers. A missing template is logged, and replaced by that for all players, or else by the game's own.
struct OffersShowCaseResourcesProvider {
  // The template in the bank's list. None when there is no template at all; only a place for offers has an
  // `offer`.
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
