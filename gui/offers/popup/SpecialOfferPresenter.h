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

// One popup of special offers. An offer that is bought or runs out is removed from its pages; the popup
// closes with the last.
class SpecialOfferPresenter final : public Presenter {
 public:
  SpecialOfferPresenter(payments::IPaymentManager& paymentManager, IRKCommandDispatcher& dispatcher,
                        player::IABTestsPlayerService& abTestsPlayerService);

  // Does nothing for an offer that is gone by then.
  void EnqueueToShow(const std::string& offerIdent, std::vector<std::string> offerIdents,
                     MessagePriority priority);

 private:
  // Null when the offer can't be shown.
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
  Ref<SpecialOfferWindowContainer> _window;  // none once the window closes
  std::string _currentOfferIdent;
  std::vector<std::string> _currentChilds, _offerIdents;
};

}  // namespace offers_gui
