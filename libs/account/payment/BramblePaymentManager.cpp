/*
 * Puts one payment provider per login behind a stable object, so that callers and listeners
 * needn't follow logins. Init builds the provider and passes its events, and those of the SDK's
 * payment service, on to the manager's own events; Uninit takes this apart. Calls in between go
 * through Provider(), which throws while there is no provider.
 */
#include "libs/account/payment/BramblePaymentManager.h"

#include "libs/account/BrambleVerify.h"
#include "social_sdk/IKinswaySDK.h"

namespace account {

void BramblePaymentManager::Init(std::shared_ptr<BrambleServerData> serverData,
                                 Ref<social_sdk::IKinswaySDK> kinsway,
                                 Ref<http::IBrambleHttpConnection> http) {
  // Init may follow another Init directly: the old provider and subscriptions go first. If payment
  // services are then missing, the manager stays without a provider.
  Uninit();
  if (!BrambleVerify::HasPaymentServices(kinsway.get())) return;
  _paymentProvider = BramblePaymentProviderFactory::Create(std::move(serverData), kinsway, std::move(http));
  _paymentProvider->Init();
  _availability = _paymentProvider->StoreItemAvailableToPurchaseChanged.Add(
      [this](const std::string& sku, bool isAvailable, const std::string& error) {
        StoreItemAvailableToPurchaseChanged.Raise(sku, isAvailable, error);
      });
  _purchases = kinsway->payment()->ItemPurchaseSucceeded.Add(
      [this](const social_sdk::ItemPurchaseSucceededData& purchase) {
        ItemPurchaseSucceeded.Raise(purchase);
      });
}

void BramblePaymentManager::Uninit() {
  _availability.End();
  _purchases.End();
  // The member is emptied before the provider's Uninit runs, so a call made during it already
  // finds no provider.
  if (auto provider = std::exchange(_paymentProvider, nullptr)) provider->Uninit();
}

std::shared_ptr<BramblePaymentProvider> BramblePaymentManager::Provider() const {
  if (_paymentProvider) return _paymentProvider;
  throw BramblePaymentException(
      "Perhaps BrambleManager is not authorized yet or no suitable PaymentProvider found");
}

IBrambleTask<LoadInfoResult> BramblePaymentManager::LoadInfo(HttpArgs extraHttpArgs,
                                                             CancellationToken token) {
  // This local pointer keeps the provider alive while the coroutine is suspended, even if Uninit
  // drops the member meanwhile.
  std::shared_ptr<BramblePaymentProvider> provider = Provider();
  co_return co_await provider->LoadInfo(extraHttpArgs, token);
}

IBrambleTask<BuyResult> BramblePaymentManager::Buy(BramblePaymentItemPtr item, Json extraData,
                                                   CancellationToken token) {
  std::shared_ptr<BramblePaymentProvider> provider = Provider();
  co_return co_await provider->Buy(item, extraData, token);
}

bool BramblePaymentManager::CheckItemStoreIsAvailable(const BramblePaymentItem* item) {
  return Provider() && BramblePaymentExtensions::IsAvailableToPurchase(item);
}

}  // namespace account
