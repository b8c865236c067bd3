#pragma once

#include "social_sdk/payment/MobilePaymentProvider.h"
#include "social_sdk/payment/store/IEngineIapGatewayAdapter.h"

namespace social_sdk {

// Pays through the store that the engine offers.
class EngineIapPaymentProvider final : public MobilePaymentProvider {
 public:
  EngineIapPaymentProvider(PaymentComponentsPtr components, std::unique_ptr<IEngineIapGatewayAdapter> gateway,
                           IEngineEventsHandler* handler);

 private:
  // Succeeds without waiting for the store. If the store fails to start, the next call that needs it retries.
  IBrambleTask<Result<>> DoInit(PaymentInitParams initParams) override;
  bool IsProductAvailableToPurchaseInternal(const std::string& sku) override {
    return _gateway->IsProductAvailableToPurchase(sku);
  }
  void RequestUpdatePendingPurchases(bool shouldUpdateAllSku) override;
  void RequestBuy(const PaymentRequestHolder& holder) override;
  void RequestGetProductData(const std::vector<std::string>& skus) override;
  void RequestConsume(const std::string& productId, const std::string& responseTransactionId) override;
  Json RequestFillPaymentUpdateBody(const std::any& purchase) override;
  bool ArePayloadsOfReceiptsEquals(const Json& a, const Json& b) override;
  std::optional<ItemPurchaseSucceededData> GetPurchaseData(const std::string& productId) override;

  // A text for the store's receipt, by which the backend knows the payment: on Android the payment's id, on
  // iOS a token from the backend, or nullopt without one.
  std::optional<std::string> GetPayloadForPurchase(const PaymentRequestHolder& holder) const;
  void GatewayOnPendingPurchase(const PurchaseResult& result);
  void Report(const std::string& productId, const PurchaseResult& result);

  std::unique_ptr<IEngineIapGatewayAdapter> _gateway;
};

}  // namespace social_sdk
