/*
 * Buys products from a phone's store and has the backend confirm each payment. The Request methods
 * ask the store, and the NativeResponse methods take its answers. A paid purchase goes from
 * NativeResponsePurchase to TryFinishTransactionAndConsume, which sends the receipt to the
 * backend, and on to FinishResults, which consumes what was accepted and reports it. Until then
 * the product stays in _paymentRequestsInProgress, and DoServerUpdateLater plans checks that ask
 * the store again. Product requests queue while another one, a purchase or a consumption is under
 * way; whoever clears one of these flags must call CheckForRequestSkuQueue.
 */
#include "social_sdk/payment/MobilePaymentProvider.h"

#include "libs/base/Numbers.h"
#include "social_sdk/api/PaymentUpdateUtils.h"
#include "social_sdk/common/Log.h"
#include "social_sdk/device/IEngineEventsHandler.h"
#include "social_sdk/payment/KinswayTimer.h"

namespace social_sdk {

namespace {

using enum PaymentResponseStatus;

constexpr TimeSpan consumeTimeout = 10s;

// A purchase may have no request, for instance if it was paid before a restart and no caller waits
// for it. An empty message means that there is no error.
void Complete(const PaymentRequestHolderPtr& request, PaymentResponseStatus status,
              const std::string& message) {
  if (request)
    request->Complete(status, message.empty() ? std::nullopt : std::optional(ApiError::FromMessage(message)));
}

// Keeps the first entry of each product. NativeResponseProductData puts fresh entries before
// cached ones, so a fresh price wins. Products of equal price keep their order.
std::vector<SKUInfoPtr> RemoveDuplicatesAndSort(std::vector<SKUInfoPtr> skus) {
  std::set<std::string> seen;
  std::erase_if(skus, [&](const SKUInfoPtr& sku) { return !seen.insert(sku->productId()).second; });
  std::ranges::stable_sort(skus, {}, [](const SKUInfoPtr& sku) { return sku->priceAmountMicros(); });
  return skus;
}

}  // namespace

MobilePaymentProvider::MobilePaymentProvider(PaymentComponentsPtr components,
                                             std::shared_ptr<IMockPaymentDialog> mockPaymentDialog,
                                             MobilePaymentTimeSettings timeSettings,
                                             IEngineEventsHandler* handler,
                                             std::shared_ptr<IKinswayTimer> timer)
    : PaymentProviderExtender(std::move(components), std::move(mockPaymentDialog), timer),
      _timeSettings(std::move(timeSettings)),
      _kinswayTimer(timer ? timer : std::make_shared<KinswayTimer>()) {
  if (handler) handler->OnResumed.Add(this, &MobilePaymentProvider::OnApplicationResumed);
  _mockPaymentExtender.ItemPurchaseSucceeded.Add(this, &MobilePaymentProvider::OnMockPurchase);
  _mockPaymentExtender.ItemBecomePending.Add(this, &MobilePaymentProvider::OnMockPending);
}

IBrambleTask<Result<>> MobilePaymentProvider::DoInit(PaymentInitParams) {
  co_return Result<>::SuccessResult();
}

// ---- products

IBrambleTask<RequestSKUResult> MobilePaymentProvider::RequestSKU(std::vector<std::string> skus) {
  if (std::optional<std::string> reason = WhyNotReady()) co_return {.errorMessage = *reason};
  IBrambleTask<RequestSKUResult> answer;
  RequestSKUInternal(std::move(skus), BrambleTasksUtilities::CallbackTask(answer), true);
  co_return co_await answer;
}

void MobilePaymentProvider::RequestSKUInternal(std::vector<std::string> skus,
                                               Delegate<RequestSKUResult> callback, bool useCache) {
  Log::Trace("{0}.RequestSKU({1})", ClassName(*this), Join(skus, ","));
  std::set<std::string> sorted(skus.begin(), skus.end());
  SKUCallback request{callback, {sorted.begin(), sorted.end()}};
  // Without the cache, known products are requested again too. With it, an empty list is answered
  // at once with no products.
  if (useCache) {
    RefineSkuCallbackCache(request);
    if (request.skus.empty()) {
      if (!skus.empty()) Log::Trace("{0}.RequestSKU returning all from cache", ClassName(*this));
      return callback({.success = true, .skus = RemoveDuplicatesAndSort(request.cachedSkus)});
    }
  }
  _skuCallbacks.push_back(std::move(request));
  CheckForRequestSkuQueue();
}

// Splits the request into three. With a cached, b once left out by the store and c unknown, {a, b,
// c} becomes cachedSkus {a} and skus {c}. The product b is dropped, and the answer lacks it
// without being a failure.
void MobilePaymentProvider::RefineSkuCallbackCache(SKUCallback& request) const {
  for (const std::string& sku : std::exchange(request.skus, {})) {
    if (const SKUInfoPtr* cached = _skuCache.Find(sku))
      request.cachedSkus.push_back(*cached);
    else if (!_skuRequestedNotResponded.contains(sku))
      request.skus.push_back(sku);
  }
}

// Starts the request at the front of the queue if the store is free. The request stays in the
// queue until NativeResponseProductData removes it.
void MobilePaymentProvider::CheckForRequestSkuQueue() {
  auto trace = [this](const std::string& what) {
    Log::Trace("{0}.CheckForRequestSkuQueue. {1}", ClassName(*this), what);
  };
  if (_skuCallbacks.empty()) return trace("Queue is empty");
  if (_skuRequestInProgress)
    return trace(Format("Waiting (skuRequestInProgress; queue len={0})", _skuCallbacks.size()));
  if (_consumeInProgress) return trace("Waiting (consumeInProgress)");
  if (_buyInProgress) return trace("Waiting (buyInProgress)");
  trace("Requesting...");
  _skuRequestInProgress = true;
  // A copy: an immediate answer removes the request from the queue.
  RequestGetProductData(std::vector(_skuCallbacks.front().skus));
}

void MobilePaymentProvider::NativeResponseProductData(std::vector<SKUInfoPtr> skus, bool success,
                                                      const std::string& error) {
  Log::Trace("{0}.ResponseProductData(); success: {1}, skus: {2}", ClassName(*this), success, skus.size());
  // A store that isn't ready yet may return no products at all. This counts as a failure, because products
  // that a store doesn't return are never requested again.
  if (success && skus.empty() && _skuCache.empty() && !_skuCallbacks.empty() &&
      !_skuCallbacks.front().skus.empty())
    return NativeResponseProductData({}, false, "The store has named no product yet");
  // The flag is cleared and the request leaves the queue before its callback runs, since the
  // callback may request further products.
  _skuRequestInProgress = false;
  std::set<std::string> answered;
  if (success) {
    for (const SKUInfoPtr& sku : skus) {
      _skuCache.Set(sku->productId(), sku);
      answered.insert(sku->productId());
    }
  }
  if (!_skuCallbacks.empty()) {
    SKUCallback request = std::move(_skuCallbacks.front());
    _skuCallbacks.pop_front();
    // If {a, b} were requested and only a came, b is remembered as unknown to the store. After a
    // failure nothing is remembered, so that the products can be requested again.
    for (const std::string& sku : request.skus)
      if (success && !answered.contains(sku)) _skuRequestedNotResponded.insert(sku);
    skus.insert(skus.end(), request.cachedSkus.begin(), request.cachedSkus.end());
    CatchAndLog("the store's products",
                [&] { request.callback({success, error, RemoveDuplicatesAndSort(skus)}); });
  }
  CheckForRequestSkuQueue();
}

// Rounds to hundredths, and halves to the even one: 1,990,000 micros give 1.99, while 1,985,000
// give 198.5, then 198, so 1.98.
ItemPurchaseSucceededData MobilePaymentProvider::PurchaseDataOf(const ISKUInfo& sku) {
  return {sku.productId(), sku.priceCurrencyCode(),
          RoundToEven(double(sku.priceAmountMicros()) / 10'000) / 100};
}

std::optional<ItemPurchaseSucceededData> MobilePaymentProvider::GetPurchaseData(
    const std::string& productId) {
  const SKUInfoPtr* sku = _skuCache.Find(productId);
  return sku ? std::optional(PurchaseDataOf(**sku)) : std::nullopt;
}

// ---- availability

bool MobilePaymentProvider::IsProductAvailableToPurchase(const std::string& sku) {
  return !_paymentRequestsInProgress.Contains(sku) && IsProductAvailableToPurchaseInternal(sku);
}

std::vector<std::string> MobilePaymentProvider::productsInProgress() const {
  std::vector<std::string> products;
  for (const auto& [product, holder] : _paymentRequestsInProgress) products.push_back(product);
  return products;
}

// Null has two meanings: the product isn't pending, or it is pending but no caller waits any more.
// `Contains` tells them apart.
PaymentRequestHolderPtr MobilePaymentProvider::GetPendingRequest(const std::string& sku) const {
  const PaymentRequestHolderPtr* holder = _paymentRequestsInProgress.Find(sku);
  return holder ? *holder : nullptr;
}

// Adds or removes a product, and raises the event only if its availability has really changed. A
// product that can't be bought for another reason stays unavailable either way, and nothing is
// raised.
void MobilePaymentProvider::SetPending(const std::string& sku, bool pending, const std::string& error,
                                       PaymentRequestHolderPtr holder) {
  bool wasAvailable = IsProductAvailableToPurchase(sku);
  if (pending)
    _paymentRequestsInProgress.Set(sku, std::move(holder));
  else
    _paymentRequestsInProgress.Remove(sku);
  if (IsProductAvailableToPurchase(sku) == wasAvailable) return;
  Log::Trace("{0}.ProductAvailableToPurchaseChanged: {1}, {2}, {3}", FullClassName(*this), sku, !pending,
             error);
  ProductAvailableToPurchaseChanged.Raise(sku, !pending, error);
}

// ---- buying from the store

void MobilePaymentProvider::ProceedBuy(PaymentRequestHolderPtr holder, CancellationToken) {
  // A pending product whose request has been answered may be bought again. Only a second request
  // beside a waiting one is refused.
  if (GetPendingRequest(holder->productId))
    return holder->Complete(FAILED, ApiError{666, "Another purchase in progress"});
  // Read before SetPending adds the product, after which it would always be true.
  holder->followsUnfinished = _paymentRequestsInProgress.Contains(holder->productId);
  _last = holder;
  // The flag and the pending entry are set before RequestBuy, since the store may answer during
  // the call.
  _buyInProgress = true;
  SetPending(holder->productId, true, {}, holder);
  try {
    RequestBuy(*holder);
  } catch (...) {
    // An exception takes the same way as a refusal by the store, which clears the flag and answers
    // the request.
    NativeResponsePurchase(holder->productId, {}, FAILED, ExceptionText(ErrorPtr::Current()));
  }
}

// Sorts the store's answer into three cases: deferred, paid with a purchase object, and failed.
// The product stays pending in the first two. The answer may also concern a purchase that no
// caller waits for, and then the request is null.
void MobilePaymentProvider::NativeResponsePurchase(std::string productId, std::any purchase,
                                                   PaymentResponseStatus status, std::string error) {
  Log::Trace("{0}.NativeResponsePurchase() status={1} ({2}productId {3})", ClassName(*this), status,
             error.empty() ? "" : ", error=" + WithoutSecrets(error) + " ", productId);
  _buyInProgress = false;
  if (_last && productId.empty()) productId = _last->productId;
  if (_last && productId != _last->productId)
    Log::Trace("{0}.ResponsePurchase() ProductId != _last.ProductId; {1} != {2}", ClassName(*this), productId,
               _last->productId);
  // Fetched now, because SetPending below replaces or removes the entry that holds it.
  PaymentRequestHolderPtr request = GetPendingRequest(productId);
  if (request == _last) _last = nullptr;
  if (status == SUCCESS) CheckForDisabledConsuming(request);

  if (status == DEFERRED) {
    constexpr char meaning[] =
        "Received receipt with status 'Deferred'. Meaning we cannot consume this product right now";
    Log::Trace("{0}.NativeResponsePurchase - {1}", FullClassName(*this), meaning);
    SetPending(productId, true);
    Complete(request, DEFERRED, error.empty() ? meaning : error);
  } else if (status == SUCCESS && purchase.has_value()) {
    // The product stays pending, but without its request, which travels on as an argument.
    // FinishResults releases the product once it has been consumed.
    SetPending(productId, true);
    if (_isConsumingDisabled)
      Log::Warning("_isConsumingDisabled = true;");
    else
      TryFinishTransactionAndConsume(std::move(purchase), request, productId)
          .Fail(this, [](const Error& failure) {
            Log::Error("Got Error while TryFinishTransactionAndConsume: ex={0}", failure.Describe());
          });
  } else {
    if (status == SUCCESS) {
      // Without a purchase object there is no receipt to send, so this can't count as paid.
      status = FAILED;
      error =
          ClassName(*this) +
          ".NativeResponsePurchase status is SUCCESS but purchase object is NULL or isEnabledConsume = false";
    }
    // The store refuses to sell a product again while an earlier purchase of it isn't finished. The product
    // then stays pending, so that the earlier purchase is checked again.
    SetPending(productId, request && request->followsUnfinished, error);
    Complete(request, status, error);
  }
  CheckForRequestSkuQueue();
}

// The setting lasts beyond this request: one without `isDisabledConsume` leaves it as it was.
void MobilePaymentProvider::CheckForDisabledConsuming(const PaymentRequestHolderPtr& request) {
  if (!request || request->payload["isDisabledConsume"].isNull()) return;
  _isConsumingDisabled = request->payload["isDisabledConsume"].AsBool();
  if (_isConsumingDisabled)
    Log::Warning(request->productId + " will not be consumed because isDisabledConsume == true");
}

void MobilePaymentProvider::OnMockPurchase(const std::string& productId) {
  if (std::optional<ItemPurchaseSucceededData> data = GetPurchaseData(productId))
    OnItemPurchaseSucceeded(*data);
}

// ---- finishing paid purchases

IBrambleTask<> MobilePaymentProvider::TryFinishTransactionAndConsume(std::any purchase,
                                                                     PaymentRequestHolderPtr request,
                                                                     std::string productId) {
  // Sends a receipt to the backend and hands the results to FinishResults. The parameters are
  // copies, because they must outlive the wait for the answer.
  const std::string here = ClassName(*this) + ".TryFinishTransactionAndConsume";
  Log::Trace("TryFinishTransactionAndConsume. ProductId " + productId);
  // The purchase isn't lost: NativeResponsePurchase has marked the product as pending, so
  // DoKinswayAuthorizedWithSuccess plans a check that can find it again.
  if (!authorizedSuccess()) {
    constexpr char later[] =
        "Kinsway not authorized yet. Will continue just after authorization in method "
        "UpdatePendingPurchasesOnInit";
    Log::Trace("{0}: {1}", here, later);
    co_return Complete(request, FAILED, later);
  }

  Log::Trace(here + "(). Will call payment/update now");
  PaymentComponentsPtr components = commonComponents();
  Json body;
  std::vector<PaymentUpdateResponse> results;
  ErrorPtr failure;
  try {
    Json receipt = RequestFillPaymentUpdateBody(purchase);
    if (!receipt.isObject()) throw FormatError("The store's receipt can't be read");
    if (components->apiSession && !components->apiSession->sessionId.empty())
      receipt.Member("sid") = components->apiSession->sessionId;
    // The store can report a purchase again while its receipt is still on the way, for instance
    // after a check. The comparison with the receipts under way keeps it from being sent twice at
    // the same time.
    if (std::ranges::any_of(_updatesInFlight,
                            [&](const Json& sent) { return ArePayloadsOfReceiptsEquals(receipt, sent); })) {
      Log::Trace("{0}() Prevent sending the same update request. {1}", here, productId);
      co_return Complete(request, CANCELLED, "Prevented the same payment/update request");
    }
    _updatesInFlight.push_back(body = receipt);
    results = co_await PaymentUpdateUtils::RegisterUpdateRequest(
        components->httpManager,
        ApiRequest(components->apiSession, PaymentUpdateUtils::GetUriPath(id()), body));
  } catch (...) {
    failure = ErrorPtr::Current();
  }
  // Searched by value, because the list may have changed during the wait. If the error came before
  // sending, the body is still null and nothing is found.
  if (auto sent = std::ranges::find(_updatesInFlight, body); sent != _updatesInFlight.end())
    _updatesInFlight.erase(sent);

  if (!failure) co_return co_await FinishResults(std::move(results), request, productId);
  if (failure.As<CancellationError>()) co_return;
  Log::Trace("{0}() Got payment/update Exception: {1}", here, failure->Describe());
  Complete(request, FAILED, "Got payment/update Exception: " + failure->Describe());
  RecheckAfterFailure("Got payment/update Exception");
}

IBrambleTask<> MobilePaymentProvider::FinishResults(std::vector<PaymentUpdateResponse> results,
                                                    PaymentRequestHolderPtr request, std::string productId) {
  // Reported if no result is about this product.
  ApiError unanswered = ApiError::FromMessage(
      "Server Response doesnt contain any info for current payment request. Product id = " + productId);
  for (const PaymentUpdateResponse& result : results) {
    // Logged here, because no caller waits if the player paid before a restart of the game.
    if (!result.isAccepted())
      Log::Warning("The purchase of {0} isn't accepted: {1}",
                   result.productId.empty() ? productId : result.productId,
                   WithoutSecrets(result.error ? result.error->message : result.errorMessage));
    // The first result about the requested product takes the request out, so it is answered once.
    // Results about other products get null: with a request for y and results for x and y, x
    // completes nothing.
    PaymentRequestHolderPtr own = result.productId == productId ? std::exchange(request, nullptr) : nullptr;
    // The purchase is only put off: the product stays pending, and the receipt can be sent again
    // after the next check.
    if (result.recoverable) {
      Log::Trace(
          "{0}.TryFinishTransactionAndConsume() Requestcallback trying to recover pending purchase later; "
          "product id = {1}",
          ClassName(*this), result.productId);
      Complete(own, FAILED, "Got Recoverable Flag from Server");
      RecheckAfterFailure("responseError with recover");
    } else if (result.productId.empty()) {
      // An error without a product concerns the whole answer, so it replaces the default message.
      if (result.error) unanswered = *result.error;
      RecheckAfterFailure("responseError");
    } else if (!result.isAccepted()) {
      // The refusal may be a mistake of the backend. So the purchase isn't consumed, and the backend is asked
      // again later. The wait grows with each refusal, because perhaps the backend will never accept the
      // purchase.
      Complete(own, FAILED,
               Format("Cannot update item {0}. Error: {1}", result.transactionId,
                      result.error ? result.error->message : result.errorMessage));
      // If updateWhileOpen were 60 seconds, three refusals in a row would ask for waits of 60, 120
      // and 180 seconds.
      DoServerUpdateLater(_timeSettings.updateWhileOpen * float(++_refusalsInARow),
                          "the purchase was refused", false);
    } else if (std::optional<std::string> error = co_await Consume(result.productId, result.transactionId)) {
      // The backend has accepted the purchase, but the store hasn't confirmed its end. The product
      // stays pending, so a later check can finish it.
      Complete(own, FAILED, *error);
    } else {
      Complete(own, SUCCESS, {});
      // If the player has begun to buy the product again, it stays pending until the store answers.
      if (PaymentRequestHolderPtr next = GetPendingRequest(result.productId))
        next->followsUnfinished = false;
      else
        SetPending(result.productId, false);
      co_await TellOfPurchase(result.productId);
    }
  }
  if (request) request->Complete(FAILED, unanswered);
}

// Returns an error, or nothing if the wait ended normally. The store doesn't answer through
// RequestConsume's return: NativeResponseConsumeFinished clears the flag on which the wait
// depends.
IBrambleTask<std::optional<std::string>> MobilePaymentProvider::Consume(std::string productId,
                                                                        std::string transactionId) {
  std::string error;
  _consumeInProgress = true;
  try {
    RequestConsume(productId, transactionId);
    co_await BrambleTasksUtilities::OrTimeout(
        BrambleTasksUtilities::WaitWhile(this, [this] { return _consumeInProgress; }), consumeTimeout);
    co_return std::nullopt;
  } catch (const TimeoutError&) {
    error = Format("Got timeout waiting for consume of {0}({1}) to be finished", productId, transactionId);
  } catch (...) {
    error = ExceptionText(ErrorPtr::Current());
  }
  Log::Error(error);
  // No answer has cleared the flag, so it is cleared here. Otherwise product requests would stay
  // blocked.
  _consumeInProgress = false;
  CheckForRequestSkuQueue();
  co_return error;
}

void MobilePaymentProvider::NativeResponseConsumeFinished(bool success, const std::string& message,
                                                          bool consumeInProcess) {
  Log::Trace("{0}.NativeResponseConsumeFinished ({1}) msg={2} consumeInProcess={3}", ClassName(*this),
             success ? "success" : "failed", WithoutSecrets(message), consumeInProcess);
  // The store is still busy, so Consume goes on waiting until a later report or its timeout.
  if (consumeInProcess) return;
  _consumeInProgress = false;
  CheckForRequestSkuQueue();
}

IBrambleTask<> MobilePaymentProvider::TellOfPurchase(std::string productId) {
  RequestSKUResult details = co_await RequestSKU(std::vector{productId});
  // The store may also answer with products that weren't requested.
  auto own =
      std::ranges::find(details.skus, productId, [](const SKUInfoPtr& sku) { return sku->productId(); });
  if (details.success && own != details.skus.end())
    OnItemPurchaseSucceeded(PurchaseDataOf(**own));
  else
    Log::Error("Can't get sku info for product {0}. OnItemPurchaseSucceeded can't be dispatched)", productId);
}

// ---- asking the store again

void MobilePaymentProvider::DoKinswayAuthorizedWithSuccess() {
  PaymentProviderExtender::DoKinswayAuthorizedWithSuccess();
  _failuresInARow = _refusalsInARow = 0;
  // Returns before the flag below is used up, so that the check of all products isn't lost.
  if (WhyNotReady()) return;
  // After the first login, checks all products for unfinished purchases, later only the pending ones.
  bool isFirst = std::exchange(_shouldUpdateEntireSkuList, false);
  if (isFirst || !_paymentRequestsInProgress.empty())
    DoServerUpdateLater(_timeSettings.updateAfterAuthorize, "onAuthSuccess", isFirst);
}

void MobilePaymentProvider::OnApplicationResumed() {
  _failuresInARow = _refusalsInARow = 0;
  Log::Trace("{0}.OnApplicationResumed(). purchase in progress = {1}", ClassName(*this), _buyInProgress);
  // The player may have paid or cancelled outside the game, so the store is asked again, with the
  // growing waits reset.
  DoServerUpdateLater(_timeSettings.updateAfterOnResumed, "OnApplicationResumed() invoked", false);
}

void MobilePaymentProvider::RecheckAfterFailure(std::string reason) {
  const std::vector<float>& delays = _timeSettings.updateAfterServerResponseErrors;
  // With the delays {5, 10, 30}, failures in a row wait 5, 10, 30 and from then on 30 seconds. The
  // list must not be empty.
  DoServerUpdateLater(delays.at(std::min(_failuresInARow++, delays.size() - 1)), std::move(reason), false);
}

// Keeps at most one check planned, the earliest. If one is due in 10 seconds, a call with 30 is
// ignored, and a call with 5 moves it forward.
void MobilePaymentProvider::DoServerUpdateLater(float seconds, std::string reason, bool shouldUpdateAllSku) {
  double now = TheClock().utcNow();
  if (!_recheck) {
    _recheck = {seconds, reason, shouldUpdateAllSku};
  } else if (double left = _recheck->plannedTime - now; left < seconds) {
    return Log::Trace(
        "{0}.DoServerUpdateLater(time left = {1}, reason = {2}): timer already ticking waiting for update",
        ClassName(*this), left, reason);
  } else {
    Log::Trace("{0}.DoServerUpdateLater(sec = {1}, time left = {2}, reason = {3}): updating timer",
               ClassName(*this), seconds, left, reason);
  }
  // An older timer isn't stopped. It sees in RecheckAt that the planned time is no longer its own,
  // and ends without a check.
  RecheckAt(_recheck->plannedTime = now + seconds).Fail(this, [this, seconds, reason](const ErrorPtr& error) {
    Log::Exception(error, Format("{0}.DoServerUpdateLater(sec={1},reason={2} got exception!",
                                 ClassName(*this), seconds, reason));
  });
}

IBrambleTask<> MobilePaymentProvider::RecheckAt(double time) {
  auto isStillPlanned = [&] { return _recheck && _recheck->plannedTime == time; };
  try {
    co_await _kinswayTimer->Wait(time);
  } catch (...) {
    // A plan without a timer would make later calls believe that a check is coming.
    if (isStillPlanned()) _recheck.reset();
    throw;
  }
  if (!isStillPlanned()) co_return;
  // The plan is removed before the store is asked, so that the store's answers and the code below
  // can plan the next check.
  Recheck due = *std::exchange(_recheck, std::nullopt);
  bool ready = initialized() && authorizedSuccess();
  Log::Trace("{0}.DoServerUpdateLater(sec={1},reason={2}) time has come{3}", ClassName(*this), due.seconds,
             due.reason, ready ? "! UpdatingPendingPurchases..." : ", but you are not authorized");
  // The check is dropped, not put off: the next successful login plans another if purchases are
  // open.
  if (!ready) co_return;
  RequestUpdatePendingPurchases(due.shouldUpdateAllSku);
  // Plans the next check now, because the one that has just begun may fail.
  if (!_paymentRequestsInProgress.empty())
    DoServerUpdateLater(_timeSettings.updateWhileOpen * float(_refusalsInARow + 1),
                        "a purchase is still open", false);
}

}  // namespace social_sdk
