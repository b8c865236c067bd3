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
  std::vector<float> updateAfterServerResponseErrors{2, 5, 9, 15, 30};  // the last value is then repeated
  float updateAfterAuthorize = 3;
  float updateAfterOnResumed = 2;
  float updateWhileOpen = 60;  // while a purchase is open; each refusal in a row adds this time again
};

// Handles purchases through any store on the device: the store takes the money, the backend checks the
// receipt, and only what the backend has accepted is consumed. Nothing is stored here: the store keeps an
// unfinished purchase, and returns it when asked.
//
// A store's provider supplies the functions that begin with "Request". Some of them return nothing. The
// provider answers those, also after a failure, by calling the matching function that begins with
// "NativeResponse".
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
  // Looks for open purchases of all the service's products, or only of those in progress. Reports each one
  // that it finds as a purchase.
  virtual void RequestUpdatePendingPurchases(bool shouldUpdateAllSku) = 0;
  // `purchase` is the store's own record; a success without it counts as a failure. An empty `productId`
  // stands for the product that was asked for last.
  void NativeResponsePurchase(std::string productId, std::any purchase, PaymentResponseStatus status,
                              std::string error = {});

  virtual void RequestConsume(const std::string& productId, const std::string& responseTransactionId) = 0;
  void NativeResponseConsumeFinished(bool success, const std::string& message, bool consumeInProcess);

  // Returns the receipt in the form that the backend wants. No log may show it.
  virtual Json RequestFillPaymentUpdateBody(const std::any& purchase) = 0;
  virtual bool ArePayloadsOfReceiptsEquals(const Json& a, const Json& b) { return false; }
  // These two know only the products that the store has described.
  virtual bool IsProductAvailableToPurchaseInternal(const std::string& sku) {
    return _skuCache.Contains(sku);
  }
  virtual std::optional<ItemPurchaseSucceededData> GetPurchaseData(const std::string& productId);
  static ItemPurchaseSucceededData PurchaseDataOf(const ISKUInfo& sku);

  IBrambleTask<Result<>> DoInit(PaymentInitParams initParams) override;
  void DoKinswayAuthorizedWithSuccess() override;
  void ProceedBuy(PaymentRequestHolderPtr holder, CancellationToken token) override;

  // The products that are being bought, or whose purchase is pending.
  std::vector<std::string> productsInProgress() const;
  // If `useCache` is false, the store is asked even if `skus` is empty.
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
  // Returns the error; empty if the store has answered in time.
  IBrambleTask<std::optional<std::string>> Consume(std::string productId, std::string transactionId);
  IBrambleTask<> TellOfPurchase(std::string productId);

  void DoServerUpdateLater(float seconds, std::string reason, bool shouldUpdateAllSku);
  IBrambleTask<> RecheckAt(double time);
  // Asks the store again later, after a longer time with each failure in a row.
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
  std::deque<SKUCallback> _skuCallbacks;            // the store is working on the first one
  // The queue waits while the store is busy with any of these.
  bool _skuRequestInProgress = false, _consumeInProgress = false, _buyInProgress = false;

  OrderedMap<std::string, PaymentRequestHolderPtr> _paymentRequestsInProgress;  // null if no caller waits
  PaymentRequestHolderPtr _last;
  bool _isConsumingDisabled = false;
  std::vector<Json> _updatesInFlight;

  std::optional<Recheck> _recheck;
  size_t _failuresInARow = 0, _refusalsInARow = 0;
  bool _shouldUpdateEntireSkuList = true;
};

}  // namespace social_sdk
