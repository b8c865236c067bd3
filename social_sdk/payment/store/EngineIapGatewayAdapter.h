/*
 * Declares the awaitable layer over the gateway, which it owns. The members below hold three
 * pieces of shared state: the initialisation, the queue with the running fetch, and the purchase
 * in progress. Callers coordinate through these, so a change to one must keep the waits between
 * fetches and purchases in step.
 */
#pragma once

#include <set>

#include "libs/tasks/BrambleTasksUtilities.h"
#include "social_sdk/payment/store/IEngineIapGateway.h"
#include "social_sdk/payment/store/IEngineIapGatewayAdapter.h"

namespace social_sdk {

class EngineIapGatewayAdapter final : public IEngineIapGatewayAdapter, public Tracked {
 public:
  explicit EngineIapGatewayAdapter(std::unique_ptr<IEngineIapGateway> gateway);

  bool isReady() const override { return _gateway->isInitialized(); }
  IBrambleTask<Result<>> Initialize(Skus sku) override;
  void UpdatePending(Skus sku) override;
  IBrambleTask<PurchaseResult> Buy(std::string productId, std::optional<std::string> payload) override;
  IBrambleTask<RequestSKUResult> GetProductData(Skus sku) override;
  bool IsProductAvailableToPurchase(const std::string& id) const override {
    return _gateway->IsProductAvailableToPurchase(id);
  }
  void Consume(const std::string& productID, const std::string& transactionId) override;
  // Gives only products that are already fetched. GetProductData also fetches the missing ones.
  std::vector<SKUInfoPtr> GetSkuInfo(const Skus& productIds) const override {
    return _gateway->GetAllSku(productIds);
  }

 private:
  using SkuSet = std::set<std::string>;
  struct Fetch {
    SkuSet skus;
    bool includesExisting = false;
  };

  bool isInitializing() const;
  bool isPurchasing() const;
  IBrambleTask<Result<>> WaitForInitialization(SkuSet skus);
  void OnInitialized();
  void OnInitializeFailed(const std::string& error);

  IBrambleTask<Result<>> FetchAdditionalProducts(Skus sku, bool includeExisting);
  IBrambleTask<Result<>> FetchQueue(bool includeExisting);

  void OnPurchaseCompleted(const EngineIapProduct& product);
  void OnPurchaseError(const EngineIapProduct& product, bool cancelled, const std::string& error);
  void OnDeferredPurchase(const EngineIapProduct& product);
  void InvokePurchaseEvent(PurchaseResult result);

  std::unique_ptr<IEngineIapGateway> _gateway;

  UnsafeCompletionSource<Result<>> _gatewayInitializeSource;
  // Kept after the initialisation ends, so that waiting fetches can tell which products it
  // covered.
  SkuSet _gatewayInitializeSkus;

  SkuSet _fetchQueueList;  // the products that the next fetch asks for
  // Starts as a completed task, so that it can be tested and awaited before the first fetch.
  IBrambleTask<Result<>> _gatewayFetchTask =
      BrambleTasksUtilities::GetCompletedTask(Result<>::SuccessResult());
  // Has a value only while the gateway's answer to a fetch is awaited.
  std::optional<Fetch> _fetchInFlight;

  UnsafeCompletionSource<PurchaseResult> _gatewayPurchaseSource;
  // Has a meaning only while isPurchasing() is true, and isn't cleared afterwards.
  std::string _purchasingSku;
};

}  // namespace social_sdk
