/*
 * Keeps the list of offers that the popup pages through, and decides when to turn the page, drop
 * an offer or close. The current offer is stored by its ident and its index is looked up when
 * needed, so a removal can't leave a stale index. A page is dropped when its offer has expired or,
 * after a purchase, once the rewards have been handled. The window finds its dots by index, so a
 * page removed while the popup is open must be removed there too.
 */
#include "gui/offers/popup/SpecialOfferPresenter.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "game/offers/ShowFullscreenOfferCommand.h"
#include "game/payments/IPaymentManager.h"
#include "game/player/markers/IABTestsPlayerService.h"
#include "gui/offers/popup/SpecialOfferWindowContainer.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace offers_gui {

SpecialOfferPresenter::SpecialOfferPresenter(payments::IPaymentManager& paymentManager,
                                             IRKCommandDispatcher& dispatcher,
                                             player::IABTestsPlayerService& abTestsPlayerService)
    : _paymentManager(paymentManager),
      _dispatcher(dispatcher),
      _abTestsPlayerService(abTestsPlayerService),
      _productRewardsQueue(paymentManager) {}

void SpecialOfferPresenter::EnqueueToShow(const std::string& offerIdent, std::vector<std::string> offerIdents,
                                          MessagePriority priority) {
  ProductPtr offer = FindPage(offerIdent);
  if (!offer || !(_window = EnqueueMessageWindow<SpecialOfferWindowContainer>(priority))) return;
  SetCurrent(*offer);
  _offerIdents = std::move(offerIdents);
  // Leaves out offers that have expired while the popup waited for its turn.
  std::erase_if(_offerIdents, [this](const std::string& ident) { return !_paymentManager.GetOffer(ident); });
  _window->ShowOffer(*offer);
  // Needs the filtered list, because the dots are matched to the pages by index.
  _window->pagesControl().Init(IndexOf(offerIdent), int32_t(_offerIdents.size()));
  AllowSwiping();
  _productRewardsQueue.SetRoot(_window->rewardsRoot(), _window);

  _window->onSwipe.Add(this, &SpecialOfferPresenter::OnSwipe);
  _window->onBuy.Add(this, &SpecialOfferPresenter::BuyOffer);
  _window->onShown.Add(this, [this] {
    _dispatcher.DispatchCommand(SaveLastOfferShowTimeCommand{.offerIdent = _currentOfferIdent});
  });
  _window->onClosing.Add(this, [this] {
    _productRewardsQueue.Clear();
    _window = {};
  });
  _productRewardsQueue.onAllRewardsHandled.Add(this, &SpecialOfferPresenter::ShowNextOrClose);
  _paymentManager.onOfferBought.AddListener(this, &SpecialOfferPresenter::OnOfferBought);
  _paymentManager.onOfferActivated.AddListener(this, &SpecialOfferPresenter::OnOffersChanged);
  _paymentManager.onOfferDeactivated.AddListener(this, &SpecialOfferPresenter::OnOffersChanged);
}

// ---- pages

ProductPtr SpecialOfferPresenter::FindPage(const std::string& ident) const {
  ProductPtr offer = _paymentManager.GetOffer(ident);
  if (!offer || FullScreenMetaOf(*offer)) return offer;
  CustomLog::LogError("unexpected meta in offer: " + ident);
  return nullptr;
}

void SpecialOfferPresenter::SetCurrent(const ProductWrapper& offer) {
  _currentOfferIdent = offer.ident();
  // Kept as a copy, because isCurrentBought() may need them after the payment manager has dropped
  // the offer.
  _currentChilds = offer.offerItem().childs;
}

int32_t SpecialOfferPresenter::IndexOf(const std::string& ident) const {
  auto found = std::ranges::find(_offerIdents, ident);
  return found == _offerIdents.end() ? -1 : int32_t(found - _offerIdents.begin());
}

void SpecialOfferPresenter::AllowSwiping() {
  if (_window) _window->SetScrollable(_offerIdents.size() > 1);
}

bool SpecialOfferPresenter::DoListOffer(bool forward, bool animated) {
  int32_t count = int32_t(_offerIdents.size());
  if (!_window || count < 2) return false;
  // Wraps around at both ends: with 3 pages, going back from 0 gives (0 - 1 + 3) % 3 = 2, and
  // going forward from 2 gives 0.
  int32_t next = (IndexOf(_currentOfferIdent) + (forward ? 1 : -1) + count) % count;
  ProductPtr offer = FindPage(_offerIdents[next]);
  if (!offer) return false;
  SetCurrent(*offer);
  if (animated)
    _window->RotateTo(next, forward, *offer);
  else
    _window->ShowOffer(*offer);
  return true;
}

// The window must be open, as this isn't checked here.
void SpecialOfferPresenter::RemovePage(const std::string& ident) {
  int32_t index = IndexOf(ident);
  if (index < 0) return CustomLog::LogError("can not find offer: " + ident);
  std::erase(_offerIdents, ident);
  _window->pagesControl().RemovePageIndicator(index);
  AllowSwiping();
}

// Turns the page before removing the old one, because the next page is counted from the old one's
// index. The dots then agree without a further call: when page 1 of the pages 0 to 2 is left, page
// 2 is shown, and it becomes page 1 after the removal, while the selected dot stays at 1.
void SpecialOfferPresenter::ShowNextOrClose() {
  // A copy, as DoListOffer() changes `_currentOfferIdent`.
  const std::string leaving = _currentOfferIdent;
  if (!_abTestsPlayerService.IsFeatureEnabled(player::ABTestFeature::ForceCloseFullScreenOffer) &&
      DoListOffer(true, false))
    RemovePage(leaving);
  else if (_window)
    _window->CloseWith({});
}

void SpecialOfferPresenter::OnOffersChanged(const std::string& ident) {
  // This handles activations as well as deactivations, so an offer that still exists is ignored.
  if (!_window || (ident != _currentOfferIdent && IndexOf(ident) < 0) || _paymentManager.GetOffer(ident))
    return;
  if (ident != _currentOfferIdent) return RemovePage(ident);
  // After a purchase, the page is turned by the rewards queue's event or by OnOfferBought()
  // instead.
  if (!isCurrentBought() && !_productRewardsQueue.showingRewards()) ShowNextOrClose();
}

// Returns whether the player has bought the current offer, or one of the two offers of a double offer. The
// popup shows the page of a bought offer until the player has seen the rewards.
bool SpecialOfferPresenter::isCurrentBought() const {
  auto isBought = [this](const std::string& ident) {
    return _paymentManager.purchasedOffers().contains(ident);
  };
  return isBought(_currentOfferIdent) || std::ranges::any_of(_currentChilds, isBought);
}

// ---- purchases

void SpecialOfferPresenter::BuyOffer(const std::string& ident) {
  // Keeps the page in place during the payment. The callback allows swiping again whether or not
  // the payment succeeds, provided there is more than one page.
  if (_window) _window->SetScrollable(false);
  _paymentManager.BuyOffer(ident,
                           {this, [this, ident](bool isBought) {
                              CustomLog::Log(Format("Payment for {0} is success:: {1}", ident, isBought));
                              AllowSwiping();
                            }});
}

void SpecialOfferPresenter::OnOfferBought(const payments::IPaymentManager::Bought& bought) {
  // If there are rewards, `onAllRewardsHandled` turns the page later, so that the player sees them
  // first.
  if (bought.rewards.empty() && _window && _window->isShowed()) ShowNextOrClose();
}

}  // namespace offers_gui
