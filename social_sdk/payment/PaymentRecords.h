#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "libs/base/Delegate.h"
#include "social_sdk/PaymentProviderType.h"
#include "social_sdk/api/Result.h"

namespace social_sdk {

// DEFERRED means that the store's receipt can't be used yet, but that the purchase may still succeed.
ENUM(PaymentResponseStatus, int32_t, SUCCESS = 0, CANCELLED, DEFERRED, FAILED)

// A payment that the backend has created.
struct PaymentTransaction {
  int32_t id = 0;
  std::string requestedCurrency;
  float requestedAmount = 0;
  std::string transactionCurrency;
  float transactionAmount = 0, usdAmount = 0;
  std::string extId;
  FIELDS(id, As("currency", requestedCurrency), As("amount", requestedAmount),
         As("transaction_currency", transactionCurrency), As("transaction_amount", transactionAmount),
         As("usd_amount", usdAmount), As("ext_id", extId))
};

struct PaymentResponseApplication {
  int32_t id = 0;
  FIELDS(id)
};
using PaymentResponseService = PaymentResponseApplication;

// The backend's answer to a new payment. At the end of the purchase, `status` tells the outcome.
struct PaymentResponse : ApiResponseBase {
  std::optional<PaymentTransaction> transaction;
  Json providerData;  // data for the store, for example a token
  std::optional<PaymentResponseApplication> application;
  std::optional<PaymentResponseService> service;
  FIELDS_AFTER(ApiResponseBase, transaction, As("provider_data", providerData), application,
               As("pay_service", service))

  PaymentResponseStatus status = PaymentResponseStatus::SUCCESS;
};

// What the player wants to buy.
struct PaymentRequest {
  float amount = 0;
  std::string currency, title, descr, image;
  Json payload;  // goes to the backend as it is
  std::string productId;
  Delegate<const PaymentResponse&> onComplete;
};

struct PaymentInitParams {
  std::vector<std::string> paymentInitSKU;
};

struct ItemPurchaseSucceededData {
  std::string productId, currencyId;
  double localPrice = 0;
  PaymentProviderType providerType{};
};

ENUM(SKUType, int32_t, INAPP = 0, SUBSCRIPTION)

// What a store says about one of its products.
class ISKUInfo {
 public:
  virtual ~ISKUInfo() = default;
  virtual std::string title() const = 0;
  virtual std::string price() const = 0;
  virtual SKUType type() const = 0;
  virtual std::string description() const = 0;
  virtual std::string productId() const = 0;
  virtual std::string priceCurrencyCode() const = 0;
  virtual int64_t priceAmountMicros() const = 0;
  virtual std::string ToString() const = 0;
};
using SKUInfoPtr = std::shared_ptr<const ISKUInfo>;

struct RequestSKUResult {
  bool success = false;
  std::string errorMessage;
  std::vector<SKUInfoPtr> skus;
};

// A way to pay, as the backend describes it.
struct PayService {
  int32_t id = 0;
  PaymentProviderType provider{};
  std::vector<std::string> currencies;
  std::string defaultCurrency, name;
  std::vector<std::string> skuList;
  std::optional<std::string> productsPrefix;  // the beginning of all product ids
  Json products;                              // prices: {"USD": {"tier.5": "4.99"}}
  FIELDS(id, As("pay_provider", provider), currencies, As("default_currency", defaultCurrency), name,
         As("sku_list", skuList), As("products_prefix", productsPrefix), products)
};

}  // namespace social_sdk
