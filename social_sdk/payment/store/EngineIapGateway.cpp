/*
 * Wraps the engine's store and turns its callbacks into the gateway's own events and records.
 * Initialize adds the listeners, starts the online services and then the store, and the outcome
 * arrives later through OnInitialized or OnStartFailed. Most other calls go through store(), which
 * throws until the store has started. Purchases are reported by events, and a completed one is
 * confirmed only when ConfirmPurchase is called.
 */
#include "social_sdk/payment/store/EngineIapGateway.h"

#include "libs/tasks/BrambleTasksUtilities.h"
#include "social_sdk/common/KinswayEngineUtils.h"
#include "social_sdk/common/Log.h"

namespace social_sdk {

namespace {

constexpr const char* name = "EngineIapGateway";

// The id by which the backend knows the purchase. On Android it is the order id, nested in the receipt.
std::string TransactionIdOf(const StoreProduct& product) {
  if (!KinswayEngineUtils::GetPlatformIsAndroid()) return product.transactionId;
  try {
    // The receipt is JSON whose "Payload" is text holding more JSON, whose "json" is again such
    // text, so three parses are needed to reach orderId. An empty order id or a JsonError falls
    // back to the store's own transaction id.
    Json payload = Json::Parse(Json::Parse(product.receipt)["Payload"].AsText());
    std::string orderId = Json::Parse(payload["json"].AsText())["orderId"].AsText();
    if (!orderId.empty()) return orderId;
  } catch (const JsonError&) {
    Log::Error("GetTransactionIdFromAndroidEngineIapProduct: can't read the receipt of {0}", product.id);
  }
  return product.transactionId;
}

EngineIapProduct ToEngineIapProduct(const StoreProduct& product, bool isDeferred = false) {
  // Without a receipt just the id is filled in. The transaction id then stays empty, which
  // EngineIapGatewayAdapter::Consume takes as nothing to confirm.
  if (product.receipt.empty()) return {.id = product.id};
  return {product.id, product.receipt, TransactionIdOf(product),
          isDeferred || (product.isDeferred && KinswayEngineUtils::GetPlatformIsAndroid())};
}

}  // namespace

// Prices come in millionths of the currency unit: 4990000 micros become 4.99 for the price text,
// while priceAmountMicros keeps the exact integer.
SKUInfoPtr EngineIapGateway::ToSku(const StoreProduct& product) {
  return std::make_shared<EngineIapSkuInfo>(EngineIapSkuInfo::Values{
      .title = product.title,
      .price = NumberText(double(product.priceMicros) / 1e6),
      .type = product.type == StoreProductType::Subscription ? SKUType::SUBSCRIPTION : SKUType::INAPP,
      .description = product.description,
      .productId = product.id,
      .priceCurrencyCode = product.currency,
      .priceAmountMicros = product.priceMicros});
}

Store& EngineIapGateway::store() const {
  // Functions that must also work before the start, such as IsProductAvailableToPurchase, test
  // _isInitialized themselves instead of relying on this exception.
  if (!_isInitialized) throw InvalidOperationError("The store is not initialized");
  return TheStore();
}

// ---- initialisation

IBrambleTask<> EngineIapGateway::Initialize(Skus sku) {
  Log::Trace("{0}.Initialize({1} SKU)", name, sku.size());
  Log::Assert(!_isInitializing, "_isInitializing must be false");
  Listen();
  // The list grows with each call, so a retry also asks for the earlier products: after {a} fails,
  // a call with {b} starts the store with a and b.
  _startSkus.insert(_startSkus.end(), sku.begin(), sku.end());
  co_await InitEngineGamingServices();
  // Set before Start, so that an answer given inside Start finds the flag on and its reset isn't
  // overwritten afterwards.
  _isInitializing = true;
  TheStore().Start(_startSkus);
}

void EngineIapGateway::Listen() {
  Store& store = TheStore();
  store.onStarted.Add(this, &EngineIapGateway::OnInitialized);
  store.onStartFailed.Add(this, &EngineIapGateway::OnStartFailed);
  store.onPurchased.Add(this, &EngineIapGateway::ProcessPurchase);
  store.onPurchaseFailed.Add(this, &EngineIapGateway::OnPurchaseFailed);
  // The remaining events are listened to on Android only, so deferred purchases and lost
  // connections aren't reported by this class elsewhere.
  if (!KinswayEngineUtils::GetPlatformIsAndroid()) return;
  store.onProductsFailed.Add(this, &EngineIapGateway::QueryProductDetailsFailedListener);
  store.onDeferred.Add(this, &EngineIapGateway::DeferredPurchaseListener);
  store.onDisconnected.Add(this, &EngineIapGateway::ServiceDisconnectedListener);
}

IBrambleTask<> EngineIapGateway::InitEngineGamingServices() {
  // The flag is set by the first call, and later calls return at once without waiting for the
  // services.
  if (std::exchange(_isEngineGamingServicesInitializing, true)) co_return;
  IBrambleTask<ErrorPtr> answer;
  TheStore().StartOnlineServices("production", BrambleTasksUtilities::CallbackTask(answer));
  // A null error means success.
  if (ErrorPtr error = co_await answer) {
    constexpr const char* failure = "Unable to initialize the engine's gaming services";
    Log::Error("{0}: {1}", failure, error->what());
    OnInitializeFailedInner(failure);
  }
}

void EngineIapGateway::OnInitializeFailedInner(const std::string& error) {
  // Cleared before the event, so that a listener which calls Initialize again doesn't trip the
  // assertion there.
  _isInitializing = false;
  OnInitializeFailed.Raise(error);
}

void EngineIapGateway::OnInitialized() {
  Log::Trace("{0}.OnInitialized", name);
  _isInitializing = false;
  // Set before the event, because listeners may use the products at once and store() would throw
  // otherwise.
  _isInitialized = true;
  OnInitializedSuccess.Raise();
}

void EngineIapGateway::OnStartFailed(StoreStartFailure reason) {
  Log::Trace("{0}.OnInitializeFailed: {1}", name, reason);
  OnInitializeFailedInner(Format("{0}.OnInitializeFailed() error: {1}", name, reason));
}

void EngineIapGateway::ServiceDisconnectedListener() {
  const std::string failure = "Unable to connect to the Google Play Billing service.";
  Log::Error(
      failure + " User may not have a Google account on their device." +
      (_isInitializing ? "Failing initialization." : " But initializing is not in progress, so dont mind."));
  // Only a start in progress can fail from a lost connection. Later the message is just logged,
  // and the store still counts as initialized.
  if (_isInitializing) OnInitializeFailedInner(failure);
}

// ---- products

std::optional<EngineIapProduct> EngineIapGateway::GetProduct(const std::string& productId) const {
  if (const StoreProduct* product = store().Find(productId)) return ToEngineIapProduct(*product);
  Log::Trace("{0}.GetProduct. Cannot find product with Id: {1}", name, productId);
  return std::nullopt;
}

bool EngineIapGateway::IsProductAvailableToPurchase(const std::string& id) const {
  // A product that the store doesn't know, or any product before the start, counts as available.
  // The answer is false only when the store has the product and marks it unavailable.
  const StoreProduct* product = _isInitialized ? store().Find(id) : nullptr;
  return !product || product->isAvailable;
}

Skus EngineIapGateway::AllProductsSKU() const {
  Skus ids;
  if (_isInitialized)
    for (const StoreProduct& product : GetAllProducts()) ids.push_back(product.id);
  return ids;
}

// No list means all products, but an empty list matches none. Unavailable products are left out,
// and the order is the store's, not that of the request. Nothing is fetched here.
std::vector<SKUInfoPtr> EngineIapGateway::GetAllSku(const std::optional<Skus>& productIds) const {
  std::vector<SKUInfoPtr> skus;
  for (const StoreProduct& product : GetAllProducts())
    if (product.isAvailable && (!productIds || std::ranges::count(*productIds, product.id) > 0))
      skus.push_back(ToSku(product));
  Log::Trace("{0}.GetAllSku. Returning only already fetched skus: {1}", name, skus.size());
  return skus;
}

void EngineIapGateway::FetchAdditionalProducts(Skus sku, Delegate<std::string> callback) {
  Log::Trace("{0}.FetchAdditionalProducts({1} SKU requested)", name, sku.size());
  // An empty request refreshes the products that the store already knows.
  if (sku.empty()) sku = AllProductsSKU();
  store().FetchProducts(sku, [callback, count = sku.size()](const std::optional<StoreStartFailure>& failure) {
    if (failure)
      Log::Error("{0}.FetchAdditionalProducts native fail (skus requested={1}); error=${2}", name, count,
                 *failure);
    else
      Log::Trace("{0}.FetchAdditionalProducts native success (skus requested={1})", name, count);
    // The callback gets an empty text on success and the failure's name otherwise.
    // EngineIapGatewayAdapter::FetchQueue relies on this.
    callback(failure ? NameOf(*failure) : "");
  });
}

void EngineIapGateway::QueryProductDetailsFailedListener(int tryCount) {
  Log::Error("{0} QueryProductDetailsFailedListener(tryCount= {1})", name, tryCount);
}

// ---- purchases

void EngineIapGateway::Purchase(const EngineIapProduct& product, const std::optional<std::string>& payload) {
  // The payload isn't logged: it may be a secret token.
  Log::Trace("{0}.Purchase. Product ID: {1}", name, product.id);
  // The account id must be set before the purchase begins, so that the purchase can carry it.
  if (payload) store().SetAccountId(*payload);
  store().Purchase(product.id);
}

void EngineIapGateway::ConfirmPurchase(const EngineIapProduct& product) {
  Log::Trace("{0}.ConfirmPurchase. {1}", name, product.id);
  store().Confirm(product.id);
}

void EngineIapGateway::ProcessPurchase(const StoreProduct& product) {
  Log::Trace("{0}.ProcessPurchase: {1}, transaction {2}", name, product.id, product.transactionId);
  // The purchase isn't confirmed here. That waits for ConfirmPurchase, after the listeners have
  // dealt with it.
  OnPurchaseCompleted.Raise(ToEngineIapProduct(product));
}

void EngineIapGateway::OnPurchaseFailed(const StoreProduct& product, StorePurchaseFailure reason) {
  Log::Trace("{0}.OnPurchaseFailed: {1}, transaction {2}", name, product.id, product.transactionId);
  // Cancelling by the user is passed as a separate flag, so that listeners needn't read the error
  // text to tell it from a real failure.
  OnPurchaseError.Raise(ToEngineIapProduct(product), reason == StorePurchaseFailure::UserCancelled,
                        Format("{0}.OnPurchaseFailed() error: {1}", name, reason));
}

void EngineIapGateway::DeferredPurchaseListener(const StoreProduct& product) {
  Log::Trace("{0}.DeferredPurchaseListener triggered for id:{1}", name, product.id);
  // The flag is passed explicitly, so a product with a receipt is marked deferred even if its own
  // field doesn't say so.
  OnDeferredPurchase.Raise(ToEngineIapProduct(product, true));
}

}  // namespace social_sdk
