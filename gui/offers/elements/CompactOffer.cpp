/*
 * Shows one special offer at a time out of several that share a place in the list. A swipe or the
 * pages control raises onRotate, and its listener answers with ChangeOfferAnimated, which replaces
 * _content by a copy from the new template. Two contents exist only while one slides out and the
 * other in.
 */
#include "gui/offers/elements/CompactOffer.h"

#include "core/commands/badges/NotificationHelper.h"
#include "engine/input/PointerEvent.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "gui/common/notifications/NotificationView.h"
#include "gui/controls/SetShown.h"
#include "gui/localisation/Texts.h"
#include "gui/offers/elements/SpecialOffers.h"
#include "gui/offers/parts/OfferCountdown.h"
#include "gui/offers/parts/SpecialOfferDiscountBuyButton.h"
#include "gui/offers/slots/CompactBankOfferRewardsCarousel.h"
#include "gui/widgets/swipe/PassOnPointerEvent.h"
#include "libs/logging/CustomLog.h"

namespace offers_gui {

void CompactBankSpecialOfferScrollableContent::Init(const ProductWrapper& currentOffer, OfferAction onClick) {
  _buyButton->Init(currentOffer, true, std::move(onClick));
  _notificationView->SetPattern(NotificationHelper::GetNameForSpecialOffer(currentOffer.ident()));
  _countdown->FollowOffer(currentOffer.ident());
  auto* meta = currentOffer.meta<SpecialOfferMetaType>();
  // Button, badge and countdown don't need the meta and are set by now. The title and the rewards
  // keep the template's state.
  if (!meta) return CustomLog::LogError("unexpected meta in offer: " + currentOffer.ident());
  _title->SetText(Localized(meta->title));
  _rewardsCarousel->Init(*meta, currentOffer);
}

// ---- the pages

void CompactBankSpecialOffer::Created() {
  _pagesControl->onRotate.Add(this, &CompactBankSpecialOffer::OnRotate);
  _dragHandler->onBeginDrag = [this](PointerEvent& event) { return OnBeginDrag(event); };
  _dragHandler->onEndDrag = [](PointerEvent&) { return true; };
  _uiBlocker->SetRaycastTarget(false);
}

// Returns false if the drag turns the page. Otherwise, the drag scrolls the bank's list.
bool CompactBankSpecialOffer::OnBeginDrag(const PointerEvent& event) {
  // A delta of (-8, 3) turns to the next page, while (-3, 8) scrolls the list. Equal parts count
  // as scrolling, and a single offer has no page to turn to.
  if (std::abs(event.delta.x) <= std::abs(event.delta.y) || _allOffers.size() < 2) return true;
  OnRotate(event.delta.x < 0);
  return false;
}

void CompactBankSpecialOffer::Init(std::vector<ProductPtr> allOffers, OfferAction onClick) {
  _allOffers = std::move(allOffers);
  _onClick = std::move(onClick);
  _currentIndex = 0;
  // The list must not be empty, since at(0) would throw.
  _content->Init(*_allOffers.at(0), _onClick);
  _content->countdown()->PlayClock();
  SetShown(_pagesControl, _allOffers.size() > 1);
  _pagesControl->Init(0, int32_t(_allOffers.size()));

  auto badged = std::ranges::find_if(
      _allOffers, [](const ProductPtr& offer) { return HasSpecialOfferBadge(offer->ident()); });
  _hasNotification = badged != _allOffers.end();
  // The current index is still 0, so the badged offer's index is also the offset: 2 for the third
  // offer. The listener must be added to onRotate before Init, or the first page stays.
  if (_hasNotification && badged != _allOffers.begin())
    onRotate.Raise(*this, int32_t(badged - _allOffers.begin()), false);
}

void CompactBankSpecialOffer::ChangeOfferAnimated(int32_t pageIndex, bool forward,
                                                  const CompactBankSpecialOffer& newTemplate,
                                                  bool withAnimation) {
  // Ends a slide that is still running, so that its OnComplete destroys the outgoing page before
  // _content is replaced again.
  _sliding.Complete();
  auto old = std::exchange(_content, Copy(newTemplate._content, _content->object().parent()));
  _content->Init(*_allOffers.at(pageIndex), _onClick);
  // The new countdown takes over from the old one while both exist. Its clock is started only when
  // the slide is complete.
  _content->countdown()->TakeOverFrom(*old->countdown());
  _currentIndex = pageIndex;
  _pagesControl->UpdateSelectedAnimated(pageIndex, _slide.duration, withAnimation);
  _uiBlocker->SetRaycastTarget(true);
  _sliding =
      _slide.Play(this, old->contentRoot(), _content->contentRoot(), forward).OnComplete(this, [this, old] {
        old->object().Destroy();
        _content->countdown()->PlayClock();
        _uiBlocker->SetRaycastTarget(false);
      });
  // Without animation the slide is still created and then completed at once, because its
  // OnComplete destroys the old page, starts the clock and lifts the touch block.
  if (!withAnimation) _sliding.Complete();
}

}  // namespace offers_gui
