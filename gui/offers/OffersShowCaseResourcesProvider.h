#pragma once

#include "game/data/offers/RKOffersShowCaseLayout.h"
#include "gui/offers/parts/OfferParts.h"

namespace offers_gui {

// Says which template shows an offer. An offer may name others for players with certain markers; what is
// missing is logged, and the one for all players taken, or else the game's own.
struct OffersShowCaseResourcesProvider {
  // In the bank. None when there is no template at all; only a place for offers has an `offer`.
  static Ref<SceneObject> GetLayoutElementTemplate(const RKOffersShowCaseLayout::Element& element,
                                                   const ProductWrapper* offer);
  static Ref<SceneObject> GetOfferTemplate(const ProductWrapper& offer);
  static Ref<SceneObject> GetSpecialPackTemplate(const ProductWrapper& offer);

  // The name of its window.
  static std::string GetFullScreenTemplateName(const ProductWrapper& offer);
  // Its card in the side bar.
  static Ref<SceneObject> GetWidgetTemplate(const RKOfferItem& offer);
};

// The subscription that an offer sells.
std::optional<SubscriptionType> SubscriptionOf(const ProductWrapper& offer);

}  // namespace offers_gui
