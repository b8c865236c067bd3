#pragma once

#include "libs/base/Event.h"
#include "libs/tasks/IBrambleTask.h"
#include "social_sdk/payment/store/EngineIapRecords.h"

namespace social_sdk {

// The result of a purchase. `data` is empty if the store wasn't asked.
using PurchaseResult = Result<std::optional<EngineIapProduct>>;

// Offers the functions of IEngineIapGateway as tasks. The first call that needs the store starts it. Requests
// for products are combined. While a purchase isn't finished, other purchases fail.
class IEngineIapGatewayAdapter {
 public:
  virtual ~IEngineIapGatewayAdapter() = default;

  Event<> OnReady;
  // Raised for purchases that no call of Buy waits for, for example those from an earlier run of the game.
  Event<const PurchaseResult&> OnPendingPurchase;

  virtual bool isReady() const = 0;
  virtual IBrambleTask<Result<>> Initialize(Skus sku) = 0;
  // Unless `sku` is empty, fetches it and all known products. The store then reports unconfirmed purchases.
  virtual void UpdatePending(Skus sku) = 0;
  virtual IBrambleTask<PurchaseResult> Buy(std::string productId, std::optional<std::string> payload) = 0;
  // Returns the products, sorted by id. After a failure, the result has only products that were known before.
  virtual IBrambleTask<RequestSKUResult> GetProductData(Skus sku) = 0;
  virtual bool IsProductAvailableToPurchase(const std::string& id) const = 0;
  // Confirms the purchase. If that is impossible, the failure is only logged.
  virtual void Consume(const std::string& productID, const std::string& transactionId) = 0;
  virtual std::vector<SKUInfoPtr> GetSkuInfo(const Skus& productIds) const = 0;
};

}  // namespace social_sdk
