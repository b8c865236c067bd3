/*
 * Runs the bank from opening to closing: Show enqueues the window and connects its events, and
 * Rebuild fills the list from the data of the current tab. _layoutType links the two, since SetTab
 * stores the tab's ident there and Rebuild reads it. The window's first onShow builds the first
 * list and starts listening to offersChanged, and OnClosing ends that. Purchases come back from
 * the list through the three actions handed to _offersConstructor.
 */
#include "gui/offers/bank/OffersShowCasePresenter.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "core/container/LazyInjection.h"
#include "game/ads/AdActions.h"
#include "game/ads/IAdManager.h"
#include "game/economy/INotEnoughResourceService.h"
#include "game/economy/prices/IPriceService.h"
#include "game/economy/rewards/IRewardService.h"
#include "game/offers/IOffersShowCaseLayoutManager.h"
#include "game/payments/IPaymentManager.h"
#include "gui/offers/bank/OffersShowCaseWindow.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace offers_gui {

namespace {

constexpr const char* AdPremiumOffer = "ads_premium_offer";

// Gives the reward for a video. Not a method: the presenter is gone if the bank was closed meanwhile.
void GiveRewardOfAd(const std::string& ident) {
  // Looks the offer up again, because it may have gone while the video ran. The reward is handed
  // out before HandleShowAdSucceed reports the view, so it comes from the offer as it stood until
  // then.
  LazyInjection<ads::IAdManager> ads;
  ads::IAdManager::Offer offer = ads->GetAdOffer(ident);
  if (!offer) return;
  LazyInjection<economy::IRewardService>()->HandleReward(offer->contents);
  ads->HandleShowAdSucceed(ident);
}

}  // namespace

OffersShowCasePresenter::OffersShowCasePresenter(IOffersShowCaseManager& showCaseManager,
                                                 payments::IPaymentManager& paymentManager)
    : _showCaseManager(showCaseManager),
      _paymentManager(paymentManager),
      _offersConstructor({{this, &OffersShowCasePresenter::BuyProduct},
                          {this, &OffersShowCasePresenter::ShowAd},
                          {this, &OffersShowCasePresenter::BuyGuildOffer}}),
      _productRewardsQueue(paymentManager) {}

void OffersShowCasePresenter::Show(std::string layoutType, Delegate<> onShown) {
  _layoutType = std::move(layoutType);
  _window = EnqueueMessageWindow<OffersShowCaseWindow>(MessagePriority::offers);
  // Without a window nothing is connected and _window stays null, which is why ScrollTo checks it.
  if (!_window) return;
  _window->tabs().Init(_showCaseManager.GetAllLayoutsTemplate());
  _window->tabs().onChangeTab.Add(this, &OffersShowCasePresenter::SetTab);
  _productRewardsQueue.SetRoot(_window->subDialogsRoot(), _window);
  _window->onShow.Add(this, &OffersShowCasePresenter::OnShowFirstime);
  _window->onShown.Add(this, [onShown] { onShown(); });
  _window->onClosing.Add(this, &OffersShowCasePresenter::OnClosing);
}

void OffersShowCasePresenter::OnShowFirstime() {
  // Removes itself, so that a later onShow neither rebuilds the list nor adds a second listener to
  // offersChanged.
  _window->onShow.Remove(this, &OffersShowCasePresenter::OnShowFirstime);
  // In an inactive window, Rebuild's elements would be initialised too late.
  _window->object().SetActive(true);
  // SelectTab only marks the button and doesn't raise onChangeTab, so the list still has to be
  // built below.
  _window->tabs().SelectTab(_layoutType);
  _showCaseManager.offersChanged.Add(this, &OffersShowCasePresenter::OnOffersChanged);
  // Calls Rebuild and not OnOffersChanged, which would also mark the special offers as seen.
  Rebuild();
  if (const auto& unseen = _offersConstructor.offerToFocus()) _window->ScrollToTargetAnimated(*unseen, false);
}

void OffersShowCasePresenter::Rebuild() {
  // Refresh returns false for empty data, hence the negation.
  _window->SetEmptyState(
      !_offersConstructor.Refresh(_window->contentRoot(), *_showCaseManager.GetOffersData(_layoutType)));
}

void OffersShowCasePresenter::SetTab(const std::string& ident) {
  // Must be set before the rebuild, which reads it. The scroll comes last, so that the new list
  // doesn't keep the position of the old one.
  _layoutType = ident;
  OnOffersChanged();
  _window->ScrollToTop();
}

void OffersShowCasePresenter::OnOffersChanged() {
  // The list is built before the offers are marked as seen, because it looks for badges to choose
  // the page and the offer to focus.
  Rebuild();
  _paymentManager.MakeSpecialOfferSeen();
}

void OffersShowCasePresenter::ScrollTo(const std::string& ident) {
  // A request that comes before the window is showing is dropped, not kept for later.
  if (_window && _window->isShowed()) _window->ScrollToTargetAnimated(ident, true);
}

void OffersShowCasePresenter::OnClosing() {
  _productRewardsQueue.Clear();
  _showCaseManager.offersChanged.Remove(this, &OffersShowCasePresenter::OnOffersChanged);
  // Needed even if no tab was changed, as the first list is built without marking its offers.
  _paymentManager.MakeSpecialOfferSeen();
  // The flag covers all the lists built so far, so the notifications go even if the player has
  // since moved to another tab.
  if (!_offersConstructor.hasShownAdPremium()) return;
  for (const std::string& layout : _showCaseManager.GetContainLayouts(AdPremiumOffer))
    LazyInjection<IRKCommandDispatcher>()->DispatchCommand(
        DisposeNotificationCommand{.pattern = NotificationHelper::GetNameForAdPremium(layout)});
}

// ---- purchases

void OffersShowCasePresenter::BuyProduct(const std::string& ident) {
  // The callback holds a copy of the ident and not `this`, so it doesn't depend on the presenter
  // when the result arrives.
  _paymentManager.BuyOffer(ident, [ident](bool isBought) {
    CustomLog::LogDebug(Format("Payment for {0} is success:: {1}", ident, isBought));
  });
}

void OffersShowCasePresenter::BuyGuildOffer(const std::string& offerId) {
  ProductPtr offer = _paymentManager.GetOffer(offerId);
  if (!offer) return CustomLog::LogError("Can't guild offer with id: " + offerId);
  const PriceContainer* price = FirstPrice(offer->offerItem().price);
  if (!price) return CustomLog::LogError("Can't get price for offerId: " + offerId);
  // The purchase starts only if the price can be paid. Otherwise the player gets the message about
  // missing guild coins.
  if (LazyInjection<economy::IPriceService>()->CanPay(*price))
    _paymentManager.BuyOffer(offerId, {});
  else
    LazyInjection<economy::INotEnoughResourceService>()->NotEnoughResource(ResourceType::guildcoin, true);
}

void OffersShowCasePresenter::ShowAd(const std::string& ident) {
  LazyInjection<ads::IAdManager> ads;
  if (!ads->GetAdOffer(ident)) return;
  ads->ShowAdForAction(std::make_shared<ads::AdRewardAction>(ident, [ident](bool success, auto&&...) {
    if (success) GiveRewardOfAd(ident);
  }));
}

// ---- opening the bank by a command

void BankOpener::BindHandlers(Handlers& on) { on(&BankOpener::Open, CreateInstance); }

void BankOpener::Open(const ShowBankCommand& command) {
  Ref<OffersShowCasePresenter> bank = NewPresenter<OffersShowCasePresenter>();
  // Show calls this each time the window appears. The exchange empties `target` on the first call,
  // so later appearances don't scroll the list again.
  bank->Show(IOffersShowCaseLayoutManager::DEFAULT_LAYOUT, [bank, target = command.scrollTo]() mutable {
    if (!target.empty()) bank->ScrollTo(std::exchange(target, {}));
  });
}

}  // namespace offers_gui
