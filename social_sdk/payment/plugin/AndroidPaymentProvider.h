#pragma once

#include "social_sdk/payment/MobilePaymentProvider.h"
#include "social_sdk/payment/plugin/IGooglePaymentController.h"

namespace social_sdk {

// Pays through the phone's billing plug-in. Used only if `shouldUseOldPayment` is set. Otherwise the SDK uses
// EngineIapPaymentProvider.
class AndroidPaymentProvider final : public MobilePaymentProvider {
 public:
  AndroidPaymentProvider(PaymentComponentsPtr components, Ref<IGooglePaymentController> controller,
                         IEngineEventsHandler* handler);

 private:
  IBrambleTask<Result<>> DoInit(PaymentInitParams initParams) override;
  void RequestUpdatePendingPurchases(bool shouldUpdateAllSku) override;
  void RequestBuy(const PaymentRequestHolder& holder) override;
  void RequestGetProductData(const std::vector<std::string>& skus) override;
  void RequestConsume(const std::string& productId, const std::string& responseTransactionId) override;
  Json RequestFillPaymentUpdateBody(const std::any& purchase) override;

  std::string name() const;
  void OnBillingSupported();
  void OnBillingNotSupported(const std::string& error);
  void OnInventory(const std::vector<GooglePurchase>& purchases, const std::vector<SKUInfoPtr>& skus);
  void OnInventoryFailed(const std::string& error);
  void OnPurchased(const GooglePurchase& purchase);
  void OnPurchaseFailed(const std::string& error, int32_t response);
  void OnConsumed(const GooglePurchase& purchase);
  void OnConsumeFailed(const std::string& error);
  void FinishConsume(bool success, const std::string& message);
  void ConsumeNextInQueue();

  Ref<IGooglePaymentController> _controller;
  // Whether the phone supports billing: the plug-in's first answer.
  std::optional<bool> _supported;
  std::deque<std::string> _consumeQueue;  // the plug-in is consuming the first product
};

}  // namespace social_sdk
