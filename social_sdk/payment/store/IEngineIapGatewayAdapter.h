#pragma once

#include "libs/base/Event.h"
#include "libs/tasks/IBrambleTask.h"
#include "social_sdk/payment/store/EngineIapRecords.h"

namespace social_sdk {

// The result of a purchase. It has no product if the store wasn't asked.
using PurchaseResult = Result<std::optional<EngineIapProduct>>;

// Offers the store's operations as tasks. Starts the store when it is first needed, fetches products for all
// callers together, and handles one purchase at a time.
class IEngineIapGatewayAdapter {
 public:
  virtual ~IEngineIapGatewayAdapter() = default;

  Event<> OnReady;
  // Raised for purchases that no Buy waits for: left by an earlier run, paid later, or reported once more.
  Event<const PurchaseResult&> OnPendingPurchase;

  virtual bool isReady() const = 0;
  virtual IBrambleTask<Result<>> Initialize(Skus sku) = 0;
  // Makes the store report its open purchases again, unless the list is empty.
  virtual void UpdatePending(Skus sku) = 0;
  virtual IBrambleTask<PurchaseResult> Buy(std::string productId, std::optional<std::string> payload) = 0;
  // Returns the products, sorted by id. After a failure, there are only those that were known before.
  virtual IBrambleTask<RequestSKUResult> GetProductData(Skus sku) = 0;
  virtual bool IsProductAvailableToPurchase(const std::string& id) const = 0;
  // Confirms the purchase. If that is impossible, the failure is only logged.
  virtual void Consume(const std::string& productID, const std::string& transactionId) = 0;
  virtual std::vector<SKUInfoPtr> GetSkuInfo(const Skus& productIds) const = 0;
};

}  // namespace social_sdk
