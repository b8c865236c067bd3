/*
 * Connects the common mobile payment flow to the store adapter. The Request functions pass work to
 * the adapter, and its results return to the base class through the NativeResponse functions.
 * Purchases take one path through Report, whether they answer a RequestBuy or arrive unasked
 * through OnPendingPurchase. The receipt functions at the end build and compare what is sent about
 * a purchase.
 */
#include "social_sdk/payment/store/EngineIapPaymentProvider.h"

#include "social_sdk/common/KinswayEngineUtils.h"
#include "social_sdk/common/Log.h"
#include "social_sdk/payment/store/EngineIapReceiptParser.h"

namespace social_sdk {

namespace {

using enum PaymentResponseStatus;

PaymentResponseStatus ToStatus(const PurchaseResult& result) {
  // Deferral is tested first because such a result may have success on or off. It would otherwise
  // be reported as SUCCESS or FAILED.
  if (result.data && result.data->isDeferred) return DEFERRED;
  return result.cancelled ? CANCELLED : result.success ? SUCCESS : FAILED;
}

}  // namespace

EngineIapPaymentProvider::EngineIapPaymentProvider(PaymentComponentsPtr components,
                                                   std::unique_ptr<IEngineIapGatewayAdapter> gateway,
                                                   IEngineEventsHandler* handler)
    : MobilePaymentProvider(std::move(components), nullptr, {}, handler), _gateway(std::move(gateway)) {
  _gateway->OnPendingPurchase.Add(this, &EngineIapPaymentProvider::GatewayOnPendingPurchase);
}

IBrambleTask<Result<>> EngineIapPaymentProvider::DoInit(PaymentInitParams initParams) {
  // The store's start isn't awaited, so a slow or failed one doesn't hold up the rest of the
  // initialisation. The adapter tries again when products are next requested.
  _gateway->Initialize(initParams.paymentInitSKU)
      .Done([](const Result<>& result) {
        Log::Trace(result.success ? "The store was initialized successfully"
                                  : result.errorMessage + ". Will try initialize later");
      })
      .Fail(this,
            [](const ErrorPtr& error) { Log::Exception(error, "_gateway.Initialize caused exception"); });
  return MobilePaymentProvider::DoInit(initParams);
}

// ---- products

void EngineIapPaymentProvider::RequestGetProductData(const std::vector<std::string>& skus) {
  // An empty request succeeds at once, without starting or asking the store.
  if (skus.empty()) return NativeResponseProductData({}, true);
  _gateway->GetProductData(skus)
      .Done(this,
            [this](const RequestSKUResult& result) {
              NativeResponseProductData(result.skus, result.success, result.errorMessage);
            })
      .Fail(this, [this](const ErrorPtr& error) {
        Log::Exception(error, "_gateway.GetProductData caused exception");
        NativeResponseProductData({}, false, "got exception when called _gateway.GetProductData");
      });
}

std::optional<ItemPurchaseSucceededData> EngineIapPaymentProvider::GetPurchaseData(
    const std::string& productId) {
  if (auto cached = MobilePaymentProvider::GetPurchaseData(productId)) return cached;
  std::vector<SKUInfoPtr> known =
      _gateway->isReady() ? _gateway->GetSkuInfo({productId}) : std::vector<SKUInfoPtr>();
  return known.empty() ? std::nullopt : std::optional(PurchaseDataOf(*known.front()));
}

// ---- purchases

std::optional<std::string> EngineIapPaymentProvider::GetPayloadForPurchase(
    const PaymentRequestHolder& holder) const {
  // Android gets the request's transaction id as text. iOS gets the token from the provider's
  // response, or no payload if there is none.
  if (KinswayEngineUtils::GetPlatformIsAndroid()) return std::to_string(holder.transactionId());
  if (!KinswayEngineUtils::GetPlatformIsIos())
    throw NotSupportedError(ClassName(*this) + " should be used just at android/ios platforms");
  Json token = holder.response ? holder.response->providerData["app_account_token"] : Json();
  return token.isNull() ? std::nullopt : std::optional(Tools::PlainText(token));
}

void EngineIapPaymentProvider::RequestBuy(const PaymentRequestHolder& holder) {
  // Copied for the callbacks, which may run after the holder is gone.
  std::string productId = holder.productId;
  _gateway->Buy(productId, GetPayloadForPurchase(holder))
      .Done(this, [this, productId](const PurchaseResult& result) { Report(productId, result); })
      .Fail(this, [this, productId](const ErrorPtr& error) {
        Log::Exception(error, "_gateway.Buy caused exception");
        NativeResponsePurchase(productId, {}, FAILED, "got exception when called _gateway.Buy");
      });
}

void EngineIapPaymentProvider::GatewayOnPendingPurchase(const PurchaseResult& result) {
  Log::Warning("GatewayOnPendingPurchase. Result: " + result.ToString());
  // The adapter fills in data for each purchase it raises through this event, so it is used
  // without a check.
  Report(result.data->id, result);
}

void EngineIapPaymentProvider::Report(const std::string& productId, const PurchaseResult& result) {
  // The product is stored as an EngineIapProduct. RequestFillPaymentUpdateBody casts it back to
  // that type, so the two must change together.
  NativeResponsePurchase(productId, result.data ? std::any(*result.data) : std::any(), ToStatus(result),
                         result.errorMessage);
}

void EngineIapPaymentProvider::RequestUpdatePendingPurchases(bool shouldUpdateAllSku) {
  Log::Trace(ClassName(*this) + ".RequestUpdatePendingPurchases()");
  if (auto own = SkuExtensions::GetSkuNamespace(commonComponents()->platformConfig.get(), false)) {
    Skus skus = service().skuList;
    // The added dot keeps similar names apart: with the namespace "game", "game.gems" stays and
    // "game2.gems" is removed.
    std::erase_if(skus, [&](const std::string& sku) { return !sku.starts_with(*own + "."); });
    SetSkuList(std::move(skus));
  }
  // Either the whole list is checked, or only the products whose purchases are still in progress.
  _gateway->UpdatePending(shouldUpdateAllSku ? service().skuList : productsInProgress());
}

void EngineIapPaymentProvider::RequestConsume(const std::string& productId,
                                              const std::string& responseTransactionId) {
  if (productId.empty()) return Log::Error("Can't consume product due to productId is null");
  _gateway->Consume(productId, responseTransactionId);
  // Consume returns nothing and logs its own problems, so the end is reported right after the
  // call.
  NativeResponseConsumeFinished(true, {}, false);
}

// ---- receipts

Json EngineIapPaymentProvider::RequestFillPaymentUpdateBody(const std::any& purchase) {
  // The cast throws std::bad_any_cast if the purchase is empty or of another type.
  return EngineIapReceiptParser::Parse(std::any_cast<const EngineIapProduct&>(purchase).purchaseReceipt);
}

// Compares only the part that identifies the receipt: receipt_data on iOS, and originalJson inside
// purchase on Android. Other platforms give false.
bool EngineIapPaymentProvider::ArePayloadsOfReceiptsEquals(const Json& a, const Json& b) {
  bool isIos = KinswayEngineUtils::GetPlatformIsIos();
  if (!isIos && !KinswayEngineUtils::GetPlatformIsAndroid()) {
    Log::Error("{0}.{1} can't parse at platform {2}. Return null", ClassName(*this),
               "ArePayloadsOfReceiptsEquals", KinswayEngineUtils::GetPlatform());
    return false;
  }
  auto payloadOf = [&](const Json& body) {
    return isIos ? body["receipt_data"] : body["purchase"]["originalJson"];
  };
  // Both values must be text, or two bodies that lack a receipt would compare as equal.
  if (payloadOf(a).isText() && payloadOf(b).isText()) return payloadOf(a) == payloadOf(b);
  Log::Warning(
      ClassName(*this) +
      ".ArePayloadsOfReceiptsEquals() can't parse purchase receipts. That function will always return "
      "false");
  return false;
}

}  // namespace social_sdk
