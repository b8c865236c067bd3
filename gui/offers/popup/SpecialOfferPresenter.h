#pragma once

#include "gui/core/Presenter.h"
#include "gui/offers/ProductRewardsQueue.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace player {
class IABTestsPlayerService;
}

namespace offers_gui {

class SpecialOfferWindowContainer;

// Shows a popup with special offers as pages. An offer that was bought or has expired is removed. The popup
// closes when no offer is left. In the A/B test `ForceCloseFullScreenOffer`, it closes as soon as the current
// offer is removed.
class SpecialOfferPresenter final : public Presenter {
 public:
  SpecialOfferPresenter(payments::IPaymentManager& paymentManager, IRKCommandDispatcher& dispatcher,
                        player::IABTestsPlayerService& abTestsPlayerService);

  // Does nothing if the offer has already expired.
  void EnqueueToShow(const std::string& offerIdent, std::vector<std::string> offerIdents,
                     MessagePriority priority);

 private:
  // Null if the offer has expired, or can't be shown in this popup.
  ProductPtr FindPage(const std::string& ident) const;
  void SetCurrent(const ProductWrapper& offer);
  int32_t IndexOf(const std::string& ident) const;
  void AllowSwiping();
  void OnSwipe(bool forward) { DoListOffer(forward, true); }
  bool DoListOffer(bool forward, bool animated);
  void RemovePage(const std::string& ident);
  void ShowNextOrClose();

  void BuyOffer(const std::string& ident);
  void OnOfferBought(const payments::IPaymentManager::Bought& bought);
  void OnOffersChanged(const std::string& ident);
  bool isCurrentBought() const;

  payments::IPaymentManager& _paymentManager;
  IRKCommandDispatcher& _dispatcher;
  player::IABTestsPlayerService& _abTestsPlayerService;
  ProductRewardsQueue _productRewardsQueue;
  Ref<SpecialOfferWindowContainer> _window;  // empty once the window is closing
  std::string _currentOfferIdent;
  std::vector<std::string> _currentChilds, _offerIdents;
};

}  // namespace offers_gui
