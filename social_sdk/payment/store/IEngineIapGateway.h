#pragma once

#include "libs/base/Event.h"
#include "libs/tasks/IBrambleTask.h"
#include "social_sdk/payment/store/EngineIapRecords.h"

namespace social_sdk {

// Connects the SDK to the device's store. The events report every purchase, even one from an earlier run of
// the game. Until ConfirmPurchase is called, a purchase is reported again after each start of the store and
// each fetch of products.
class IEngineIapGateway {
 public:
  virtual ~IEngineIapGateway() = default;

  // Sometimes OnInitializeFailed is raised first, and OnInitializedSuccess later: if the engine's online
  // services fail, the gateway reports a failure, but also starts the store.
  Event<> OnInitializedSuccess;
  Event<const std::string&> OnInitializeFailed;
  Event<const EngineIapProduct&> OnPurchaseCompleted, OnDeferredPurchase;
  Event<const EngineIapProduct&, bool /* cancelled */, const std::string& /* error */> OnPurchaseError;

  virtual bool isInitialized() const = 0;
  // Begins the initialisation. The task ends before the store is ready. When the result is known,
  // OnInitializedSuccess or OnInitializeFailed is raised.
  virtual IBrambleTask<> Initialize(Skus sku) = 0;
  // False only if the store knows the product, but doesn't sell it at the moment.
  virtual bool IsProductAvailableToPurchase(const std::string& id) const = 0;

  // ---- these functions raise an error until the store is initialised
  virtual std::optional<EngineIapProduct> GetProduct(const std::string& productId) const = 0;
  // Returns the descriptions of all fetched products that can be bought. If `productIds` is given, leaves out
  // the products that aren't in this list.
  virtual std::vector<SKUInfoPtr> GetAllSku(const std::optional<Skus>& productIds) const = 0;
  virtual void Purchase(const EngineIapProduct& product, const std::optional<std::string>& payload) = 0;
  virtual void ConfirmPurchase(const EngineIapProduct& product) = 0;
  // If `sku` is empty, fetches all known products again. `callback` gets an error text, or an empty text
  // after a success.
  virtual void FetchAdditionalProducts(Skus sku, Delegate<std::string> callback) = 0;
};

}  // namespace social_sdk
