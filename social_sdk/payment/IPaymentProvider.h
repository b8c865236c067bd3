#pragma once

#include "libs/base/Event.h"
#include "libs/tasks/IBrambleTask.h"
#include "social_sdk/payment/PaymentRecords.h"
#include "social_sdk/providers/CommonComponents.h"

namespace social_sdk {

// One way to pay, such as the phone's store.
class IPaymentProvider : public Tracked {
 public:
  virtual ~IPaymentProvider() = default;

  // Raised even if the caller of Buy no longer waits for the purchase.
  Event<const ItemPurchaseSucceededData&> ItemPurchaseSucceeded;

  // Calls the request's `onComplete` with the outcome.
  virtual void Buy(PaymentRequest request, CancellationToken token = {}) = 0;

  virtual const PayService& service() const = 0;
  int32_t id() const { return service().id; }
  PaymentProviderType provider() const { return service().provider; }
  virtual bool initializing() const = 0;
  // Also true when the initialisation has failed.
  virtual bool initialized() const = 0;
  virtual bool authorizedSuccess() const = 0;
  virtual const std::optional<Result<>>& lastInitResult() const = 0;
};

// Functions that only the SDK calls.
class IPaymentProviderInner : public virtual IPaymentProvider {
 public:
  // Sets those members of `service()` that are in the backend's description.
  virtual void Populate(const Json& description) = 0;
  // Initialises once. Later calls return the first result, even a failure.
  virtual IBrambleTask<Result<>> Init(PaymentInitParams initParams) = 0;
  virtual void KinswayAuthorizedWithSuccess() = 0;
  virtual void KinswayAuthorizedWithError(const ApiError& error) = 0;
  virtual void UpdatePaymentComponents(PaymentComponentsPtr components) = 0;
};

// A store on the device, which knows its products and their prices.
class IMobilePaymentProvider : public virtual IPaymentProvider {
 public:
  Event<const std::string& /* sku */, bool /* available */, const std::string& /* error */>
      ProductAvailableToPurchaseChanged;

  // Returns the products, the cheapest first.
  virtual IBrambleTask<RequestSKUResult> RequestSKU(std::vector<std::string> skus) = 0;
  virtual bool IsProductAvailableToPurchase(const std::string& sku) = 0;
};

}  // namespace social_sdk
