/*
 * Translates between the plug-in interface and the engine's store. Calls go to TheStore(), and its
 * events are turned into the plug-in's own events, with store products converted by CreateWrapper.
 * init must come first, as it subscribes to the store and starts it. _buying links a purchase
 * request to its answer: OnPurchased reports only the product requested last, while other owned
 * products are reported through queryInventory.
 */
#include "social_sdk/payment/plugin/BillingPluginMainWrapper.h"

#include "engine/device/services/AnswerLater.h"
#include "social_sdk/payment/store/EngineIapGateway.h"
#include "social_sdk/payment/store/EngineIapReceiptParser.h"

namespace social_sdk {

namespace {

constexpr int32_t GeneralError = 6;

GooglePurchase CreateWrapper(const StoreProduct& product) {
  const Json signedOrder = EngineIapReceiptParser::Parse(product.receipt)["purchase"];
  const std::string& order = signedOrder["originalJson"].AsText();
  return {.orderId = product.transactionId,
          .productId = product.id,
          .developerPayload = Json::Parse(order)["obfuscatedAccountId"].AsText(),
          .itemType = signedOrder["itemType"].AsText(),
          .signature = signedOrder["signature"].AsText(),
          .originalJson = order};
}

// A deferred product isn't owned, even if it has a receipt.
bool IsOwned(const StoreProduct& product) { return !product.receipt.empty() && !product.isDeferred; }

}  // namespace

void BillingPluginMainWrapper::init(const std::string&) {
  Store& store = TheStore();
  store.onStarted.Add(this, &BillingPluginMainWrapper::OnStarted);
  store.onStartFailed.Add(this, &BillingPluginMainWrapper::OnStartFailed);
  store.onPurchased.Add(this, &BillingPluginMainWrapper::OnPurchased);
  store.onPurchaseFailed.Add(this, &BillingPluginMainWrapper::OnPurchaseFailed);
  store.onDeferred.Add(this, &BillingPluginMainWrapper::OnDeferred);
  store.Start({});
}

void BillingPluginMainWrapper::queryInventory(const std::vector<std::string>& skus) {
  // The lambda holds its own copy of skus, as the caller's list may be gone when the store
  // answers.
  TheStore().FetchProducts(skus, Delegate<const std::optional<StoreStartFailure>&>(
                                     this, [this, skus](const std::optional<StoreStartFailure>& failure) {
                                       if (failure)
                                         queryInventoryFailedEvent.Raise(NameOf(*failure));
                                       else
                                         TellInventory(skus);
                                     }));
}

void BillingPluginMainWrapper::TellInventory(const std::vector<std::string>& skus) {
  std::vector<GooglePurchase> purchases;
  std::vector<SKUInfoPtr> details;
  for (const StoreProduct& product : TheStore().products()) {
    // Owned products are reported whether or not they were asked for. If skus has only "a" and the
    // player owns "b", purchases holds "b" and details holds "a".
    if (IsOwned(product)) purchases.push_back(CreateWrapper(product));
    if (std::ranges::count(skus, product.id) > 0) details.push_back(EngineIapGateway::ToSku(product));
  }
  queryInventorySucceededEvent.Raise(purchases, details);
}

void BillingPluginMainWrapper::purchaseProduct(const std::string& sku, const std::string& developerPayload) {
  // Set before Purchase, because OnPurchased ignores a product that doesn't match, even if the
  // store answers during the call.
  _buying = sku;
  TheStore().SetAccountId(developerPayload);
  TheStore().Purchase(sku);
}

void BillingPluginMainWrapper::OnPurchased(const StoreProduct& product) {
  if (product.id != _buying) return;
  // Cleared before the event, so that a listener can start another purchase without its _buying
  // being wiped afterwards.
  _buying.clear();
  purchaseSucceededEvent.Raise(CreateWrapper(product));
}

void BillingPluginMainWrapper::OnPurchaseFailed(const StoreProduct&, StorePurchaseFailure reason) {
  _buying.clear();
  // Reasons other than the player's cancellation share one code; the text from NameOf tells them
  // apart.
  purchaseFailedEvent.Raise(NameOf(reason),
                            reason == StorePurchaseFailure::UserCancelled ? UserCancelled : GeneralError);
}

void BillingPluginMainWrapper::consumeProduct(const std::string& sku) {
  // AndroidPaymentProvider requests the next product from within the answer to the last one, so
  // calling Consume directly would nest one call in another for the whole queue.
  AnswerLater(Delegate<>(this, [this, sku] { Consume(sku); }));
}

void BillingPluginMainWrapper::consumeProducts(const std::vector<std::string>& skus) {
  for (const std::string& sku : skus) consumeProduct(sku);
}

void BillingPluginMainWrapper::Consume(const std::string& sku) {
  const StoreProduct* product = TheStore().Find(sku);
  if (!product || !IsOwned(*product)) return consumePurchaseFailedEvent.Raise(sku + " is not owned");
  // Built before Confirm, so the event doesn't depend on what confirming does to the store's
  // product.
  GooglePurchase purchase = CreateWrapper(*product);
  TheStore().Confirm(sku);
  consumePurchaseSucceededEvent.Raise(purchase);
}

}  // namespace social_sdk
