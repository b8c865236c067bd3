#pragma once

#include "libs/base/Event.h"
#include "libs/tasks/IBrambleTask.h"
#include "social_sdk/payment/store/EngineIapRecords.h"

namespace social_sdk {

// Connects the SDK to the device's store. Every purchase is reported, even one from an earlier run of the
// game, and again after each start of the store and each fetch of products, until ConfirmPurchase is called.
class IEngineIapGateway {
 public:
  virtual ~IEngineIapGateway() = default;

  // A success may follow a failure: if the engine's online services fail, the store is started all the same.
  Event<> OnInitializedSuccess;
  Event<const std::string&> OnInitializeFailed;
  Event<const EngineIapProduct&> OnPurchaseCompleted, OnDeferredPurchase;
  Event<const EngineIapProduct&, bool /* cancelled */, const std::string& /* error */> OnPurchaseError;

  virtual bool isInitialized() const = 0;
  // Resolves when the initialisation has begun. The events above tell how it ends.
  virtual IBrambleTask<> Initialize(Skus sku) = 0;
  // False only if the store knows the product, but doesn't sell it at the moment.
  virtual bool IsProductAvailableToPurchase(const std::string& id) const = 0;

  // ---- these functions raise an error until the store is initialised
  virtual std::optional<EngineIapProduct> GetProduct(const std::string& productId) const = 0;
  // Returns the descriptions of fetched products that can be bought: all, or those in `productIds`.
  virtual std::vector<SKUInfoPtr> GetAllSku(const std::optional<Skus>& productIds) const = 0;
  virtual void Purchase(const EngineIapProduct& product, const std::optional<std::string>& payload) = 0;
  virtual void ConfirmPurchase(const EngineIapProduct& product) = 0;
  // If `sku` is empty, fetches all known products. `callback` gets an error text, empty after a success.
  virtual void FetchAdditionalProducts(Skus sku, Delegate<std::string> callback) = 0;
};

}  // namespace social_sdk
