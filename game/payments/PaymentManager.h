#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/payloads/store/OfferPayloads.h"
#include "core/container/LazyInjection.h"
#include "game/payments/IPaymentManager.h"
#include "game/payments/IPlatformPaymentProvider.h"
#include "game/payments/ProductWrapper.h"
#include "game/payments/SeenOffers.h"

namespace commands {
class IGlobalParametersService;
class IRKCommandServer;
class ISchedulerService;
}  // namespace commands
namespace core {
class IApplicationHoldService;
class ICancellableRequest;
class IKinswayConnect;
}  // namespace core
namespace data {
class ICurrencySettingsDict;
}
namespace economy {
class IRewardService;
class IRewardTaskService;
class PendingPurchases;
}  // namespace economy
namespace external {
class IAdjustBridge;
class IPurchaseAnalyticsHelper;
}  // namespace external

namespace payments {

// A purchase for money takes three steps. First the server allows the purchase, then the store takes the
// money. Finally the server hears of the payment, and gives the player what he has bought. If the game is
// closed after the payment, this last step follows after the next start.
class PaymentManager final : public IPaymentManager, public BaseRKCommandSubscriber {
 public:
  // This service is created before the game's data is loaded, so LazyInjection looks up what needs the data.
  PaymentManager(IRKCommandDispatcher& dispatcher, IRKCommandServer& server, ISchedulerService& scheduler,
                 IApplicationHoldService& applicationHoldService, IWritableStorage& storage,
                 IKinswayConnect& kinswayConnect, IPlatformPaymentProvider& paymentProvider);
  static void BindHandlers(Handlers& on);
  void OnReConnect() override { _pending.Clear(); }

  void Init() override;
  bool paymentInitialized() const override { return _paymentInitialized; }
  void UpdateUserCurrency(const std::string& currency) override;

  Offers GetOffers() const override;
  const std::vector<std::string>& GetOffersIdsDev() const override { return _offersIdsDev; }
  ProductPtr GetOffer(const std::string& offer) override;
  Offers GetHudOffers() const override { return ByWeight(&RKOfferItem::ClientData::show_hud); }
  Offers GetFullScreenOffers() const override { return ByWeight(&RKOfferItem::ClientData::show_popup); }
  void MakeSpecialOfferSeen() override;

  void BuyOffer(const std::string& offer, Delegate<bool> callBack) override;
  void BuyOfferByDevCommand(const std::string& offer, Delegate<bool> callBack) override;
  const std::set<std::string>& purchasedOffers() const override { return _purchasedOffers; }

 private:
  struct PendingProduct {
    Delegate<bool> callback;
    std::shared_ptr<ICancellableRequest> blocker;  // blocks the screen; null if the price isn't money
    bool isAllowed = false;                        // whether the server has allowed the purchase
  };
  // An offer's ids in the phone's store.
  struct StoreItem {
    std::string product, product_id;
    FIELDS(product, product_id)
  };

  IBrambleTask<> LoadProducts();
  void OnProductsReceived(const std::string& localCurrency);
  void SendCurrency();

  void OnSyncOffers(const RKSyncOffersCommand& command);
  void OnAfterSync();
  void OnOfferActivate(const RKActivateOfferCommand& command);
  void OnOfferDespawn(const RKDespawnOfferCommand& command);
  void OnOffersIds(const RKOffersIds& command) { _offersIdsDev = command.data; }
  void CreateTimer(const RKOfferItem& offer);
  void RemoveOffer(std::string ident);
  void RaiseBadge(const std::string& ident);
  OfferPtr Find(const std::string& ident) const;
  Offers ByWeight(int32_t RKOfferItem::ClientData::* isShown) const;

  void BuyInnerOffer(const RKOfferItem& offer, const Delegate<bool>& callBack);
  RKRequestOfferCommand RequestFor(const RKOfferItem& offer) const;
  IBrambleTask<> BuyOfferInternal(std::string ident);
  void FinishProductPurchase(const std::string& product, bool success);
  void WarnThatImpossible();
  void OnPurchased(const RKBuyConfirmOfferCommand& command);
  void OnApply(const RKApplyPaymentCommand& command);
  void Show(const std::vector<Reward>& rewards);
  static std::vector<StoreItem> unreported();
  // Reports a purchase to the statistics, as soon as the store has sent its prices.
  void ReportPurchase(const StoreItem& sold);

  IRKCommandDispatcher& _dispatcher;
  IRKCommandServer& _server;
  ISchedulerService& _schedulerService;
  IApplicationHoldService& _applicationHoldService;
  IKinswayConnect& _kinswayConnect;
  IPlatformPaymentProvider& _paymentProvider;
  LazyInjection<economy::IRewardService> _rewardService;
  LazyInjection<economy::IRewardTaskService> _rewardWindows;
  LazyInjection<economy::PendingPurchases> _purchases;
  LazyInjection<ICurrencySettingsDict> _currencySettingsDict;
  LazyInjection<IGlobalParametersService> _globalParametersService;
  LazyInjection<external::IAdjustBridge> _adBridge;
  LazyInjection<external::IPurchaseAnalyticsHelper> _externalAnalytics;

  int _logins = 0;
  bool _paymentInitialized = false;
  std::string _currentCurrency;
  OrderedMap<std::string, OfferPtr> _offers;
  std::vector<std::string> _offersIdsDev;
  SeenOffers _seenOffers;
  OrderedMap<std::string, PendingProduct> _pending;  // purchases under way, by the offer that the player buys
  std::set<std::string> _expiredOffers;              // offers to remove when no purchase is under way
  std::set<std::string> _purchasedOffers;
};

}  // namespace payments
