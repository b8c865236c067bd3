#pragma once

#include "gui/offers/elements/BaseOfferElement.h"
#include "gui/offers/parts/OfferPages.h"

namespace engine {
class Graphic;
struct PointerEvent;
}  // namespace engine
namespace gui {
class NotificationView;
class PassOnPointerEvent;
}  // namespace gui

namespace offers_gui {

class CompactBankOfferRewardsCarousel;
class OfferCountdown;
class SpecialOfferDiscountBuyButton;

// Shows one special offer in little space: as a page of a CompactBankSpecialOffer, or in a popup.
class CompactBankSpecialOfferScrollableContent final : public UIElement {
 public:
  void Init(const ProductWrapper& currentOffer, OfferAction onClick);
  const Ref<OfferCountdown>& countdown() const { return _countdown; }
  const Ref<CanvasGroup>& contentRoot() const { return _contentRoot; }

 private:
  AUTHORED(CanvasGroup, _contentRoot);
  AUTHORED(Text, _title);
  AUTHORED(NotificationView, _notificationView);
  AUTHORED(OfferCountdown, _countdown);
  AUTHORED(SpecialOfferDiscountBuyButton, _buyButton);
  AUTHORED(CompactBankOfferRewardsCarousel, _rewardsCarousel);
};

// Special offers in the bank's list, as pages that the player swipes through.
class CompactBankSpecialOffer final : public BaseOfferElement {
 public:
  // Asks the listener to turn by `offset` pages: to find the new template and call ChangeOfferAnimated.
  Event<CompactBankSpecialOffer&, int32_t /* offset */, bool /* withAnimation */> onRotate;

  // Shows the first offer with a badge, or else the first. Raises onRotate if it isn't on the first page.
  void Init(std::vector<ProductPtr> allOffers, OfferAction onClick);
  // Turns to the page `pageIndex`, a copy of `newTemplate`.
  void ChangeOfferAnimated(int32_t pageIndex, bool forward, const CompactBankSpecialOffer& newTemplate,
                           bool withAnimation);

  const std::vector<ProductPtr>& allOffers() const { return _allOffers; }
  int32_t currentIndex() const { return _currentIndex; }
  bool hasNotification() const { return _hasNotification; }

 private:
  void Created() override;
  bool OnBeginDrag(const PointerEvent& event);
  void OnRotate(bool forward) { onRotate.Raise(*this, forward ? 1 : -1, true); }

  AUTHORED(CompactBankSpecialOfferScrollableContent, _content);
  AUTHORED(Graphic, _uiBlocker);
  AUTHORED(PassOnPointerEvent, _dragHandler);
  AUTHORED(OffersPagesControlWidget, _pagesControl);
  SETTING(PageSlide, _slide);

  std::vector<ProductPtr> _allOffers;
  OfferAction _onClick;
  int32_t _currentIndex = 0;
  bool _hasNotification = false;
  Tween _sliding;
};

}  // namespace offers_gui
