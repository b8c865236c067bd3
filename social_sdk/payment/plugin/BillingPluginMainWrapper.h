/*
 * Declares the adapter that lets code written for the billing plug-in work with the engine's
 * store. Its private handlers receive the store's events and raise the plug-in's events in return,
 * while calls that have no counterpart in the store do nothing.
 */
#pragma once

#include "engine/device/services/Store.h"
#include "social_sdk/payment/plugin/IGooglePaymentController.h"

namespace social_sdk {

// Implements the billing plug-in with the engine's store. Purchases from an earlier run of the game are
// reported only by queryInventorySucceededEvent.
class BillingPluginMainWrapper final : public IGooglePaymentController {
 public:
  void enableLogging(bool) override {}
  void init(const std::string& key) override;
  void unbindService() override {}
  bool areSubscriptionsSupported() override { return true; }
  void queryInventory(const std::vector<std::string>& skus) override;
  void purchaseProduct(const std::string& sku, const std::string& developerPayload) override;
  void consumeProduct(const std::string& sku) override;
  void consumeProducts(const std::vector<std::string>& skus) override;

 private:
  void OnStarted() { billingSupportedEvent.Raise(); }
  void OnStartFailed(StoreStartFailure reason) { billingNotSupportedEvent.Raise(NameOf(reason)); }
  void TellInventory(const std::vector<std::string>& skus);
  void OnPurchased(const StoreProduct& product);
  void OnPurchaseFailed(const StoreProduct& product, StorePurchaseFailure reason);
  void OnDeferred(const StoreProduct& product) {
    // A deferred purchase is reported as failed, which also clears _buying. If it is paid later,
    // OnPurchased ignores it, and the next queryInventory reports it once it is owned.
    OnPurchaseFailed(product, StorePurchaseFailure::ExistingPurchasePending);
  }
  void Consume(const std::string& sku);

  // The id of the product being bought, or empty when no purchase is awaiting its answer.
  std::string _buying;
};

}  // namespace social_sdk
