/*
 * Declares the gateway between the engine's store and the payment code. Calls go down to the
 * store, and its answers come back through private listeners that update the two state flags and
 * raise the interface's events.
 */
#pragma once

#include "engine/device/services/Store.h"
#include "social_sdk/payment/store/IEngineIapGateway.h"

namespace social_sdk {

class EngineIapGateway final : public IEngineIapGateway, public Tracked {
 public:
  bool isInitialized() const override { return _isInitialized; }
  // The task ends once the start has been requested, not when the store is ready. Wait for
  // OnInitializedSuccess or OnInitializeFailed.
  IBrambleTask<> Initialize(Skus sku) override;
  bool IsProductAvailableToPurchase(const std::string& id) const override;
  std::optional<EngineIapProduct> GetProduct(const std::string& productId) const override;
  std::vector<SKUInfoPtr> GetAllSku(const std::optional<Skus>& productIds) const override;
  void Purchase(const EngineIapProduct& product, const std::optional<std::string>& payload) override;
  void ConfirmPurchase(const EngineIapProduct& product) override;
  void FetchAdditionalProducts(Skus sku, Delegate<std::string> callback) override;

  // Throws before the store is initialized, as it goes through store().
  const std::vector<StoreProduct>& GetAllProducts() const { return store().products(); }
  Skus AllProductsSKU() const;  // empty until the store is initialised

  static SKUInfoPtr ToSku(const StoreProduct& product);

 private:
  Store& store() const;
  void Listen();
  IBrambleTask<> InitEngineGamingServices();
  void OnInitializeFailedInner(const std::string& error);

  void OnInitialized();
  void OnStartFailed(StoreStartFailure reason);
  void ProcessPurchase(const StoreProduct& product);
  void OnPurchaseFailed(const StoreProduct& product, StorePurchaseFailure reason);
  void DeferredPurchaseListener(const StoreProduct& product);
  void QueryProductDetailsFailedListener(int tryCount);
  void ServiceDisconnectedListener();

  Skus _startSkus;  // the products of all calls of Initialize so far
  // _isInitialized is never cleared once set. _isInitializing is on from just before the store's
  // start until its success or failure.
  bool _isInitialized = false, _isInitializing = false;
  // Never reset, because the services are started only once.
  bool _isEngineGamingServicesInitializing = false;
};

}  // namespace social_sdk
