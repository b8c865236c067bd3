/*
 * Fills the offer windows along one path: Init stores the offer's ident, gives it to the close
 * button if there is one, then calls the subclass's Fill. Two of the Fill methods set the title,
 * start the countdown and hand the click action to a child widget. The compact window leaves
 * everything to its inner offer.
 */
#include "gui/offers/popup/SpecialOfferWindows.h"

#include "engine/ui/Text.h"
#include "gui/controls/ButtonProxy.h"
#include "gui/localisation/Texts.h"
#include "gui/offers/elements/CompactOffer.h"
#include "gui/offers/parts/DoubleOffer.h"
#include "gui/offers/parts/OfferCountdown.h"
#include "gui/offers/parts/SpecialOfferDiscountBuyButton.h"
#include "gui/offers/slots/OfferElementsConstructor.h"
#include "libs/logging/CustomLog.h"

namespace offers_gui {

// The more specific type wins; the base type is the fallback.
const SpecialOfferMetaTypeBase* FullScreenMetaOf(const ProductWrapper& offer) {
  const SpecialOfferMetaTypeBase* full = offer.meta<SpecialOfferMetaType>();
  return full ? full : offer.meta<SpecialOfferMetaTypeBase>();
}

void SpecialOfferWindowBase::Init(const ProductWrapper& offer, const OfferAction& onClick) {
  _offerIdent = offer.ident();
  if (closeButton()) closeButton()->SetStatMeta(_offerIdent);
  Fill(offer, onClick);
}

void SpecialOfferWindow::Fill(const ProductWrapper& offer, const OfferAction& onClick) {
  _title->SetText(Localized(FullScreenMetaOf(offer)->title));
  // Without a SpecialOfferMetaType there is no reward list, so the grid isn't built, but the title
  // and button are still set.
  if (auto* meta = offer.meta<SpecialOfferMetaType>())
    _elementsConstructor->Init(*meta, &offer);
  else
    CustomLog::LogError("unexpected meta in offer: " + offer.ident());
  _countdown->FollowOffer(offer.ident());
  if (!_countdown->object().isActive()) _headerRoot->CopyPlacement(*_headerAnchorWithoutTimer);
  _buyButton->Init(offer, true, onClick);
  // Must come after the grid's Init, which computes size(): 300 + 390 + 100 gives 790.
  _mainRoot->SetHeight(_topGroup->height() + _elementsConstructor->size() + _botGroup->height());
}

OfferCountdown& CompactSpecialOfferWindow::countdown() const { return *_innerOffer->countdown(); }

void CompactSpecialOfferWindow::Fill(const ProductWrapper& offer, const OfferAction& onClick) {
  _innerOffer->Init(offer, onClick);
}

void DoubleOfferWindow::Fill(const ProductWrapper& offer, const OfferAction& onClick) {
  _title->SetText(Localized(FullScreenMetaOf(offer)->title));
  _countdown->FollowOffer(offer.ident());
  _doubleOfferSwitchWidget->Init(offer, onClick);
}

void DoubleOfferWindow::PlaySpecialAnimations() {
  _doubleOfferSwitchWidget->PlaySelectedOfferBadgeAnimation();
}

}  // namespace offers_gui
