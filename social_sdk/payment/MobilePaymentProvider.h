#pragma once

#include <any>
#include <deque>
#include <set>

#include "social_sdk/payment/PaymentProviderExtender.h"

namespace social_sdk {

struct IEngineEventsHandler;
struct PaymentUpdateResponse;

// After how many seconds the store is asked again for purchases that are paid but not finished.
struct MobilePaymentTimeSettings {
  // Seconds to wait after the first failed request to the backend, the second… The last one is repeated.
  std::vector<float> updateAfterServerResponseErrors{2, 5, 9, 15, 30};
  float updateAfterAuthorize = 3;
  float updateAfterOnResumed = 2;
  // The wait while a purchase is pending. It grows with each refusal by the backend: 60 seconds, 120, 180…
  float updateWhileOpen = 60;
};

// The base class for the stores of phones. The store takes the money, and the backend checks the receipt. An
// accepted purchase is consumed: the store forgets it, and the player can buy the product again. Until then
// the store reports it on request.
//
// Subclasses implement the functions "Request…". If one returns void, its result goes to the matching
// function "NativeResponse…".
class MobilePaymentProvider : public PaymentProviderExtender, public IMobilePaymentProvider {
 public:
  IBrambleTask<RequestSKUResult> RequestSKU(std::vector<std::string> skus) override;
  bool IsProductAvailableToPurchase(const std::string& sku) override;

 protected:
  explicit MobilePaymentProvider(PaymentComponentsPtr components,
                                 std::shared_ptr<IMockPaymentDialog> mockPaymentDialog = nullptr,
                                 MobilePaymentTimeSettings timeSettings = {},
                                 IEngineEventsHandler* handler = nullptr,
                                 std::shared_ptr<IKinswayTimer> timer = nullptr);

  virtual void RequestGetProductData(const std::vector<std::string>& skus) = 0;
  void NativeResponseProductData(std::vector<SKUInfoPtr> skus, bool success, const std::string& error = {});

  virtual void RequestBuy(const PaymentRequestHolder& holder) = 0;
  // Looks for purchases that aren't consumed yet, and passes each of them to NativeResponsePurchase. If
  // `shouldUpdateAllSku` is false, only the `productsInProgress` need to be checked.
  virtual void RequestUpdatePendingPurchases(bool shouldUpdateAllSku) = 0;
  // `purchase` is the store's own record. If it is empty, SUCCESS counts as FAILED. An empty `productId`
  // stands for the product that the player last began to buy.
  void NativeResponsePurchase(std::string productId, std::any purchase, PaymentResponseStatus status,
                              std::string error = {});

  virtual void RequestConsume(const std::string& productId, const std::string& responseTransactionId) = 0;
  void NativeResponseConsumeFinished(bool success, const std::string& message, bool consumeInProcess);

  // Returns the receipt in the form that the backend expects. Receipts must not be logged.
  virtual Json RequestFillPaymentUpdateBody(const std::any& purchase) = 0;
  virtual bool ArePayloadsOfReceiptsEquals(const Json& a, const Json& b) { return false; }
  // By default, these two know only products whose details were fetched from the store.
  virtual bool IsProductAvailableToPurchaseInternal(const std::string& sku) {
    return _skuCache.Contains(sku);
  }
  virtual std::optional<ItemPurchaseSucceededData> GetPurchaseData(const std::string& productId);
  static ItemPurchaseSucceededData PurchaseDataOf(const ISKUInfo& sku);

  IBrambleTask<Result<>> DoInit(PaymentInitParams initParams) override;
  void DoKinswayAuthorizedWithSuccess() override;
  void ProceedBuy(PaymentRequestHolderPtr holder, CancellationToken token) override;

  // The products with a purchase that isn't finished.
  std::vector<std::string> productsInProgress() const;
  // Without `useCache`, asks the store even if `skus` is empty: some stores then report unfinished purchases.
  void RequestSKUInternal(std::vector<std::string> skus, Delegate<RequestSKUResult> callback, bool useCache);

 private:
  struct SKUCallback {
    Delegate<RequestSKUResult> callback;
    std::vector<std::string> skus;  // the products that must still be fetched
    std::vector<SKUInfoPtr> cachedSkus;
  };
  struct Recheck {
    float seconds;
    std::string reason;
    bool shouldUpdateAllSku;
    double plannedTime;
  };

  void RefineSkuCallbackCache(SKUCallback& request) const;
  void CheckForRequestSkuQueue();

  PaymentRequestHolderPtr GetPendingRequest(const std::string& sku) const;
  void SetPending(const std::string& sku, bool pending, const std::string& error = {},
                  PaymentRequestHolderPtr holder = nullptr);
  void CheckForDisabledConsuming(const PaymentRequestHolderPtr& request);
  // `request` is null when nobody waits for the purchase.
  IBrambleTask<> TryFinishTransactionAndConsume(std::any purchase, PaymentRequestHolderPtr request,
                                                std::string productId);
  IBrambleTask<> FinishResults(std::vector<PaymentUpdateResponse> results, PaymentRequestHolderPtr request,
                               std::string productId);
  // Returns nullopt when the store has answered, even with a failure, or an error text after a time-out.
  IBrambleTask<std::optional<std::string>> Consume(std::string productId, std::string transactionId);
  IBrambleTask<> TellOfPurchase(std::string productId);

  void DoServerUpdateLater(float seconds, std::string reason, bool shouldUpdateAllSku);
  IBrambleTask<> RecheckAt(double time);
  // Asks the store again later. Each failure prolongs the wait, until the player logs in or returns.
  void RecheckAfterFailure(std::string reason);
  void OnApplicationResumed();
  void OnMockPending(const std::string& productId, bool pending, const std::string& error) {
    SetPending(productId, pending, error);
  }
  void OnMockPurchase(const std::string& productId);

  MobilePaymentTimeSettings _timeSettings;
  std::shared_ptr<IKinswayTimer> _kinswayTimer;

  OrderedMap<std::string, SKUInfoPtr> _skuCache;
  std::set<std::string> _skuRequestedNotResponded;  // products that the store doesn't know
  std::deque<SKUCallback> _skuCallbacks;            // the store gets these requests one by one
  // While one of these is true, the requests in `_skuCallbacks` wait.
  bool _skuRequestInProgress = false, _consumeInProgress = false, _buyInProgress = false;

  // By product id. Null if no caller waits for the purchase.
  OrderedMap<std::string, PaymentRequestHolderPtr> _paymentRequestsInProgress;
  PaymentRequestHolderPtr _last;
  bool _isConsumingDisabled = false;
  std::vector<Json> _updatesInFlight;

  std::optional<Recheck> _recheck;
  size_t _failuresInARow = 0, _refusalsInARow = 0;
  bool _shouldUpdateEntireSkuList = true;
};

}  // namespace social_sdk
