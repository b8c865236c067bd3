#pragma once

#include "libs/base/Event.h"
#include "libs/tasks/IBrambleTask.h"
#include "social_sdk/payment/store/EngineIapRecords.h"

namespace social_sdk {

// It has no product when the store wasn't even asked.
using PurchaseResult = Result<std::optional<EngineIapProduct>>;

// The store as tasks. It is started when somebody needs it, products that several ask for are fetched
// together, and it sells one thing at a time.
class IEngineIapGatewayAdapter {
 public:
  virtual ~IEngineIapGatewayAdapter() = default;

  Event<> OnReady;
  // What no Buy waits for: left by an earlier run, paid later, or told once more.
  Event<const PurchaseResult&> OnPendingPurchase;

  virtual bool isReady() const = 0;
  virtual IBrambleTask<Result<>> Initialize(Skus sku) = 0;
  // Makes the store tell its open purchases again, unless the list is empty.
  virtual void UpdatePending(Skus sku) = 0;
  virtual IBrambleTask<PurchaseResult> Buy(std::string productId, std::optional<std::string> payload) = 0;
  // By their ids. After a failure it has those that were known before.
  virtual IBrambleTask<RequestSKUResult> GetProductData(Skus sku) = 0;
  virtual bool IsProductAvailableToPurchase(const std::string& id) const = 0;
  // What can't be confirmed is only logged.
  virtual void Consume(const std::string& productID, const std::string& transactionId) = 0;
  virtual std::vector<SKUInfoPtr> GetSkuInfo(const Skus& productIds) const = 0;
};

}  // namespace social_sdk
