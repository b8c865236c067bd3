#pragma once

#include "libs/base/Event.h"
#include "libs/tasks/IBrambleTask.h"
#include "social_sdk/payment/store/EngineIapRecords.h"

namespace social_sdk {

// The store of the device, in the SDK's terms. It reports every purchase, whoever began it. A purchase stays
// open, and is reported again after a start or a fetch, until it is confirmed.
class IEngineIapGateway {
 public:
  virtual ~IEngineIapGateway() = default;

  // One initialisation may fail first and then succeed.
  Event<> OnInitializedSuccess;
  Event<const std::string&> OnInitializeFailed;
  Event<const EngineIapProduct&> OnPurchaseCompleted, OnDeferredPurchase;
  Event<const EngineIapProduct&, bool /* cancelled */, const std::string& /* error */> OnPurchaseError;

  virtual bool isInitialized() const = 0;
  // Resolves when the initialisation has begun: the events tell how it ends.
  virtual IBrambleTask<> Initialize(Skus sku) = 0;
  // Also true for a product that the store doesn't know, or doesn't know yet.
  virtual bool IsProductAvailableToPurchase(const std::string& id) const = 0;

  // ---- these functions raise an error until the store is initialised
  virtual std::optional<EngineIapProduct> GetProduct(const std::string& productId) const = 0;
  // Returns the details of products that were fetched and can be bought; without a list, of all such
  // products.
  virtual std::vector<SKUInfoPtr> GetAllSku(const std::optional<Skus>& productIds) const = 0;
  virtual void Purchase(const EngineIapProduct& product, const std::optional<std::string>& payload) = 0;
  virtual void ConfirmPurchase(const EngineIapProduct& product) = 0;
  // An empty list stands for all known products. The callback gets what went wrong, or an empty text.
  virtual void FetchAdditionalProducts(Skus sku, Delegate<std::string> callback) = 0;
};

}  // namespace social_sdk
