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

// A special offer in a compact form: a page of an element in the bank, or the content of a popup.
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

// All special offers of one place in the bank, as pages that the player swipes through.
class CompactBankSpecialOffer final : public BaseOfferElement {
 public:
  // Asks the owner to turn to the page that is `offset` pages further on. The owner then calls
  // ChangeOfferAnimated.
  Event<CompactBankSpecialOffer&, int32_t /* offset */, bool /* withAnimation */> onRotate;

  // Shows the first offer. If only later ones have a badge, raises onRotate to get to the first of these.
  void Init(std::vector<ProductPtr> allOffers, OfferAction onClick);
  // The new page is a copy of the page in `newTemplate`.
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
