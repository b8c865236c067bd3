/*
 * Turns the gateway's events into tasks that callers can await, and lets parallel callers share
 * one initialisation and one fetch. Each request for products goes through
 * FetchAdditionalProducts, which initialises the store when needed, waits for a running purchase
 * or fetch, and then sends the queued products together. Buy makes sure that the product is known,
 * starts the purchase and waits until InvokePurchaseEvent gets a report about it. Reports that no
 * Buy is waiting for go to OnPendingPurchase.
 */
#include "social_sdk/payment/store/EngineIapGatewayAdapter.h"

#include <map>

#include "social_sdk/common/Log.h"

namespace social_sdk {

namespace {

constexpr const char* name = "EngineIapGatewayAdapter";
constexpr const char* anotherPurchase = "Another purchase is in progress";
constexpr TimeSpan fetchTimeout = 10s;  // how long Buy waits for a fetch of products

// Makes a failed result of either kind, Result or PurchaseResult, from an exception, so that
// callers can handle it like a failure reported by the store.
template <class R>
R Failure(const ErrorPtr& error) {
  return R::ErrorResult(error->what(), 0, Json::Array{error->Describe()});
}

}  // namespace

EngineIapGatewayAdapter::EngineIapGatewayAdapter(std::unique_ptr<IEngineIapGateway> gateway)
    : _gateway(std::move(gateway)) {
  _gateway->OnInitializedSuccess.Add(this, &EngineIapGatewayAdapter::OnInitialized);
  _gateway->OnInitializeFailed.Add(this, &EngineIapGatewayAdapter::OnInitializeFailed);
  _gateway->OnPurchaseCompleted.Add(this, &EngineIapGatewayAdapter::OnPurchaseCompleted);
  _gateway->OnPurchaseError.Add(this, &EngineIapGatewayAdapter::OnPurchaseError);
  _gateway->OnDeferredPurchase.Add(this, &EngineIapGatewayAdapter::OnDeferredPurchase);
}

// ---- initialisation

bool EngineIapGatewayAdapter::isInitializing() const {
  // The source is empty until the first initialisation, so it is tested before its task is used.
  return _gatewayInitializeSource && _gatewayInitializeSource.ResultTask().isPending();
}

IBrambleTask<Result<>> EngineIapGatewayAdapter::Initialize(Skus sku) {
  const char* status = isReady() ? "ready" : isInitializing() ? "already initializing" : "new init";
  Log::Trace("{0} Initialize({1} sku). status = {2}", name, sku.size(), status);
  // Initialisation is a fetch that finds the store not ready. If it is ready already, the products
  // are fetched instead of being ignored.
  return FetchAdditionalProducts(std::move(sku), false);
}

// The first caller starts the gateway, and those who come meanwhile wait for the same source.
// After a failure, a caller tries again only if none of its products were in the failed attempt:
// with {a} tried, a caller with {b} makes or joins another attempt, while one with {a, b} gets the
// error. A caller that started the attempt itself always gets its result, so the recursion ends.
IBrambleTask<Result<>> EngineIapGatewayAdapter::WaitForInitialization(SkuSet skus) {
  if (isReady()) co_return Result<>::SuccessResult();
  bool isMine = !isInitializing();
  Log::Trace("{0}.WaitForInitialization: {1}", name,
             isMine ? "make new init" : "init already in progress. waiting...");
  if (isMine) {
    // Source and products are set before the first wait, so that a caller arriving during it sees
    // an initialisation in progress.
    _gatewayInitializeSource = UnsafeCompletionSource<Result<>>::Create();
    _gatewayInitializeSkus = skus;
  }
  // Copies, because after a failure another caller may begin a new initialisation while this one waits.
  auto source = _gatewayInitializeSource;
  const SkuSet tried = _gatewayInitializeSkus;
  try {
    // The end of this call doesn't mean that the store is ready. OnInitialized or
    // OnInitializeFailed completes the source.
    if (isMine) co_await _gateway->Initialize({skus.begin(), skus.end()});
  } catch (...) {
    // The source may already hold a result from an event, hence TrySetValue and not SetValue.
    source.TrySetValue(Failure<Result<>>(ErrorPtr::Current()));
  }
  Result<> result = co_await source.ResultTask();
  if (result.success || skus.empty() ||
      std::ranges::any_of(skus, [&](const std::string& sku) { return tried.contains(sku); }))
    co_return result;
  Log::Trace(
      "{0}.WaitForInitialization: init failed, but we have other list of skus to init with. Lets try...",
      name);
  co_return co_await WaitForInitialization(skus);
}

void EngineIapGatewayAdapter::OnInitialized() {
  // This happens when the store starts after the wait has already ended with a failure. isReady()
  // is true from then on, because it asks the gateway.
  if (!isInitializing())
    return Log::Trace("{0} Native Init Finished, but we are not wating for it, so just ignoring.", name);
  Log::Trace("{0} Native Init Finished", name);
  // A copy is completed, because a caller resumed by SetValue may begin something that replaces
  // the member.
  UnsafeCompletionSource(_gatewayInitializeSource).SetValue(Result<>::SuccessResult());
  OnReady.Raise();
}

void EngineIapGatewayAdapter::OnInitializeFailed(const std::string& error) {
  Log::Trace("{0} Native Init failed: {1}{2}", name, error,
             isInitializing() ? "" : ", but we are not wating for it, so just ignoring.");
  if (isInitializing())
    UnsafeCompletionSource(_gatewayInitializeSource).SetValue(Result<>::ErrorResult(error));
}

// ---- products

IBrambleTask<Result<>> EngineIapGatewayAdapter::FetchAdditionalProducts(Skus sku, bool includeExisting) {
  Log::Trace("{0} FetchAdditionalProducts(length={1}, includeExisting={2})", name, sku.size(),
             includeExisting);
  SkuSet wanted(sku.begin(), sku.end());
  wanted.erase("");
  auto trace = [&](const char* what) {
    Log::Trace("{0} FetchAdditionalProducts(length={1}): {2}", name, wanted.size(), what);
  };
  if (_fetchInFlight) {
    // Products already being fetched aren't asked for twice. While {a, b} is in flight, a request
    // for {b} just waits for that fetch, and one for {b, c} queues only c.
    std::erase_if(wanted, [&](const std::string& one) { return _fetchInFlight->skus.contains(one); });
    if (wanted.empty() && (!includeExisting || _fetchInFlight->includesExisting))
      co_return co_await _gatewayFetchTask;
  }
  // Queued before any wait, so that whichever caller goes on first can take the products of all
  // the others.
  _fetchQueueList.insert(wanted.begin(), wanted.end());

  if (!isReady()) {
    trace("WaitForInitialization");
    if (Result<> started = co_await WaitForInitialization(wanted); !started.success) co_return started;
    trace("init complete");
    // The store's start has already asked for these products, so they need no fetch of their own.
    std::erase_if(_fetchQueueList,
                  [&](const std::string& one) { return _gatewayInitializeSkus.contains(one); });
    // Both sets are sorted, as includes requires. If the start asked for {a, b}, a caller with {b}
    // is done, and one with {b, c} goes on to fetch c.
    if (std::ranges::includes(_gatewayInitializeSkus, wanted)) {
      Log::Trace("{0} FetchAdditionalProducts - all SKU was requested during init", name);
      co_return Result<>::SuccessResult();
    }
  }
  // A fetch waits for the purchase in progress. Buy calls GetProductData before it creates its
  // purchase source, so it doesn't wait for itself here.
  if (isPurchasing()) {
    Log::Trace("{0} WaitForPurchase.", name);
    co_await _gatewayPurchaseSource.ResultTask();
  }
  // If two callers queued x and y during a fetch, the first to resume sends both, and the second
  // finds the queue empty and awaits that new task.
  if (_gatewayFetchTask.isPending()) {
    trace("another fetch in progress. Waiting");
    co_await _gatewayFetchTask;
  }
  // The first caller fetches the products of all callers. The others find an empty list, and just wait.
  co_return co_await (_fetchQueueList.empty() ? _gatewayFetchTask : FetchQueue(includeExisting));
}

IBrambleTask<Result<>> EngineIapGatewayAdapter::FetchQueue(bool includeExisting) {
  BrambleTaskCompletionSource<Result<>> source;
  // The queue is emptied before the wait, so products added from now on belong to the next fetch.
  SkuSet skus = std::exchange(_fetchQueueList, {});
  _gatewayFetchTask = source.ResultTask();
  std::string error;
  try {
    if (includeExisting)
      for (const SKUInfoPtr& known : _gateway->GetAllSku(std::nullopt)) skus.insert(known->productId());
    // Recorded after the known products are added, so that later callers compare their request
    // with the full set.
    _fetchInFlight = {skus, includeExisting};
    IBrambleTask<std::string> answer;
    _gateway->FetchAdditionalProducts({skus.begin(), skus.end()},
                                      BrambleTasksUtilities::CallbackTask(answer));
    error = co_await answer;
  } catch (...) {
    auto failure = Failure<Result<>>(ErrorPtr::Current());
    _fetchInFlight.reset();
    // Others waiting for the shared task see it cancelled, while this caller gets the exception as
    // a failed result.
    source.CancelTask();
    co_return failure;
  }
  // Cleared before the source is completed, or a caller resumed by SetValue could take this
  // finished fetch for a running one.
  _fetchInFlight.reset();
  Result<> result = error.empty() ? Result<>::SuccessResult() : Result<>::ErrorResult(error);
  source.SetValue(result);
  co_return result;
}

IBrambleTask<RequestSKUResult> EngineIapGatewayAdapter::GetProductData(Skus sku) {
  Log::Trace("{0} GetProductData(length={1})", name, sku.size());
  std::map<std::string, SKUInfoPtr> found;
  // Moves the products that the gateway already knows from the request to the result. What remains
  // in sku still has to be fetched.
  auto take = [&] {
    for (const SKUInfoPtr& one : _gateway->GetAllSku(sku)) found.emplace(one->productId(), one);
    std::erase_if(sku, [&](const std::string& id) { return found.contains(id); });
  };
  if (isReady()) take();
  RequestSKUResult result{.success = true};
  if (!sku.empty()) {
    Result<> fetched = co_await FetchAdditionalProducts(sku, false);
    if (fetched.success) take();
    // Products still unknown after a successful fetch are simply missing from the result. After a
    // failed one, those found earlier are returned along with the error.
    result = {fetched.success, fetched.errorMessage};
  }
  // The map orders the products by id, not by their place in the request.
  for (const auto& [id, one] : found) result.skus.push_back(one);
  co_return result;
}

void EngineIapGatewayAdapter::UpdatePending(Skus sku) {
  Log::Trace("{0} UpdatePending({1} sku).", name, sku.size());
  // The caller doesn't wait, and the outcome is only logged. Purchases that the store reports as a
  // result arrive through the gateway's events.
  FetchAdditionalProducts(std::move(sku), true)
      .Done([](const Result<>& result) {
        Log::Trace("{0}.UpdatePending {1}", name,
                   result.success ? "is done" : "failed with message: " + result.errorMessage);
      })
      .Fail(this, [](const ErrorPtr& error) { Log::Exception(error); });
}

// ---- purchases

bool EngineIapGatewayAdapter::isPurchasing() const {
  return _gatewayPurchaseSource && _gatewayPurchaseSource.ResultTask().isPending();
}

IBrambleTask<PurchaseResult> EngineIapGatewayAdapter::Buy(std::string productId,
                                                          std::optional<std::string> payload) {
  Log::Trace("{0} Buy({1})", name, productId);
  if (isPurchasing()) co_return PurchaseResult::ErrorResult(anotherPurchase);
  if (_gatewayFetchTask.isPending()) {
    Log::Trace("{0}  Buy({1}): Fetch in progress detected; waiting...", name, productId);
    co_await BrambleTasksUtilities::OrTimeout(_gatewayFetchTask, fetchTimeout);
  }
  Log::Trace("{0}  Buy({1}): ensure sku exists...", name, productId);
  if (RequestSKUResult data = co_await GetProductData(Skus{productId}); !data.success)
    co_return PurchaseResult::ErrorResult(data.errorMessage);
  std::optional<EngineIapProduct> product = _gateway->GetProduct(productId);
  // GetProductData can succeed without finding the product, so this is checked separately.
  if (!product) co_return PurchaseResult::ErrorResult("Unable to find product with ID " + productId);
  // Another purchase may have begun meanwhile.
  if (isPurchasing()) co_return PurchaseResult::ErrorResult(anotherPurchase);

  BrambleTaskCompletionSource<PurchaseResult> source;
  // Both members are set before the purchase starts, because InvokePurchaseEvent needs them if the
  // store answers inside the call. The local source stays usable after that function empties the
  // member.
  _gatewayPurchaseSource = source;
  _purchasingSku = product->id;
  try {
    _gateway->Purchase(*product, payload);
  } catch (...) {
    source.TrySetValue(Failure<PurchaseResult>(ErrorPtr::Current()));
  }
  PurchaseResult result = co_await source.ResultTask();
  // Perhaps the player has already paid, on another phone. UpdatePending makes the store report that.
  if (!result.success && !result.cancelled) UpdatePending({productId});
  co_return result;
}

void EngineIapGatewayAdapter::OnPurchaseCompleted(const EngineIapProduct& product) {
  Log::Warning("{0} GatewayOnPurchaseCompleted({1}{2})", name, product.id,
               product.isDeferred ? ", deferred" : "");
  InvokePurchaseEvent({.success = true, .data = product});
}

void EngineIapGatewayAdapter::OnPurchaseError(const EngineIapProduct& product, bool cancelled,
                                              const std::string& error) {
  Log::Trace("{0} GatewayOnOnPurchaseError({1}, {2})", name, product.id, cancelled ? "canceled" : error);
  InvokePurchaseEvent({.cancelled = cancelled, .errorMessage = error, .data = product});
}

void EngineIapGatewayAdapter::OnDeferredPurchase(const EngineIapProduct& product) {
  Log::Trace("{0} GatewayOnDeferredPurchase({1})", name, product.id);
  // Neither success nor cancelled is set, so a waiting Buy treats this as unfinished and calls
  // UpdatePending. The product's isDeferred flag tells it from a failure.
  InvokePurchaseEvent({.data = product});
}

// Any report about the product that is being bought ends the wait of Buy.
void EngineIapGatewayAdapter::InvokePurchaseEvent(PurchaseResult result) {
  Log::Trace("{0} InvokePurchaseEvent({1}, isDeferred = {2})", name, result.data->id,
             result.data->isDeferred);
  // While "gems" is being bought, a report about "coins" goes to OnPendingPurchase. The member is
  // emptied before the value is set, so isPurchasing() is already false when Buy resumes.
  if (isPurchasing() && _purchasingSku == result.data->id)
    std::exchange(_gatewayPurchaseSource, {}).SetValue(std::move(result));
  else
    OnPendingPurchase.Raise(result);
}

void EngineIapGatewayAdapter::Consume(const std::string& productID, const std::string& transactionId) {
  if (productID.empty()) return Log::Error("{0} productID is null", name);
  std::optional<EngineIapProduct> product = _gateway->GetProduct(productID);
  if (!product) return Log::Error("{0} can't find product with id {1}", name, productID);
  if (product->transactionId.empty())
    return Log::Warning("Can't consume ${0} due to empty transactionId", productID);
  // A different id is logged but doesn't stop the confirmation.
  if (product->transactionId != transactionId)
    Log::Error(
        "TranscationId of product {0} is not equal with transactionid received from server. Product will be "
        "consumed anyway",
        productID);
  _gateway->ConfirmPurchase(*product);
}

}  // namespace social_sdk
