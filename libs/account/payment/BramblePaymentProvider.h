#pragma once

#include "libs/account/payment/BramblePaymentProduct.h"
#include "libs/account/payment/IBramblePaymentManager.h"

namespace http {
class IBrambleHttpConnection;
}
namespace social_sdk {
class IKinswaySDK;
class IPaymentProvider;
}  // namespace social_sdk

namespace account {

struct BrambleServerData;

// Loads the catalogue from the backend, and buys from it. For phones, see BrambleMobilePaymentProvider.
class BramblePaymentProvider : public Tracked {
 public:
  using HttpArgs = IBramblePaymentManager::HttpArgs;
  static constexpr int32_t MAX_PRICE = 9999;

  BramblePaymentProvider(std::shared_ptr<BrambleServerData> serverData, Ref<social_sdk::IKinswaySDK> kinsway,
                         Ref<http::IBrambleHttpConnection> http);
  virtual ~BramblePaymentProvider() = default;

  Event<const std::string&, bool, const std::string&> StoreItemAvailableToPurchaseChanged;

  const BramblePaymentCurrencyPtr& Currency() const {
    return _localCurrency ? _localCurrency : _defaultCurrency;
  }
  virtual void Init() {}
  virtual void Uninit() {}
  // When loading fails, the old catalogue stays.
  virtual IBrambleTask<LoadInfoResult> LoadInfo(HttpArgs extraArgs, CancellationToken token);
  IBrambleTask<BuyResult> Buy(BramblePaymentItemPtr item, Json extraData, CancellationToken token);

 protected:
  virtual void ComposePaymentRequest(const BramblePaymentItem& item, social_sdk::PaymentRequest& request) {}
  void SetCurrency(BramblePaymentCurrency currency);
  std::vector<BramblePaymentProductPtr> Products() const;

  Ref<social_sdk::IKinswaySDK> _kinsway;
  // The provider that `_kinsway` had when this object was made. A new login gives `_kinsway` another one.
  std::shared_ptr<social_sdk::IPaymentProvider> _payment;

 private:
  void UpdateCurrencyAndMaxPrice();
  Json PayloadOf(const BramblePaymentItem& item) const;

  std::shared_ptr<BrambleServerData> _data;
  Ref<http::IBrambleHttpConnection> _http;
  BramblePaymentCurrencyPtr _defaultCurrency, _localCurrency;
};

// The payment provider for phones. There the player buys in an app store, at the store's prices.
class BrambleMobilePaymentProvider final : public BramblePaymentProvider {
 public:
  using BramblePaymentProvider::BramblePaymentProvider;

  void Init() override;
  void Uninit() override { _availability.End(); }
  IBrambleTask<LoadInfoResult> LoadInfo(HttpArgs extraArgs, CancellationToken token) override;
  // The item's id in the store: "pack.gems.4.99".
  std::string GetSKU(const BramblePaymentItem& item);

 private:
  void ComposePaymentRequest(const BramblePaymentItem& item, social_sdk::PaymentRequest& request) override {
    request.productId = GetSKU(item);
  }
  std::optional<std::string> FindPrefix(const std::string& base) const;
  // Copies the store's prices into the items. Removes items that the store lacks, and returns their ids.
  std::vector<std::string> TakeStorePrices(const std::vector<social_sdk::SKUInfoPtr>& skus);

  Subscription _availability;
  std::optional<std::string> _calculatedPrefix;
};

class BrambleYandexPaymentProvider final : public BramblePaymentProvider {
 public:
  using BramblePaymentProvider::BramblePaymentProvider;

 private:
  void ComposePaymentRequest(const BramblePaymentItem& item, social_sdk::PaymentRequest& request) override {
    request.productId = "RUB_" + NumberText(item.Price());
  }
};

struct BramblePaymentProviderFactory {
  static std::shared_ptr<BramblePaymentProvider> Create(std::shared_ptr<BrambleServerData> serverData,
                                                        Ref<social_sdk::IKinswaySDK> kinsway,
                                                        Ref<http::IBrambleHttpConnection> http);
};

}  // namespace account
