#pragma once

#include "social_sdk/payment/MockPaymentExtender.h"
#include "social_sdk/payment/PaymentProvider.h"

namespace social_sdk {

// A way to pay whose purchases begin on the backend: it creates the payment there, and passes it on to the
// store, or to the simulation that a developer has chosen.
class PaymentProviderExtender : public PaymentProvider {
 public:
  void Buy(PaymentRequest request, CancellationToken token = {}) override;

 protected:
  explicit PaymentProviderExtender(PaymentComponentsPtr components,
                                   std::shared_ptr<IMockPaymentDialog> mockPaymentDialog = nullptr,
                                   std::shared_ptr<IKinswayTimer> timerDeffered = nullptr);

  // Lets the store sell the product. The holder's response is the backend's new payment. Must end with a call
  // of the holder's Complete, or with an error.
  virtual void ProceedBuy(PaymentRequestHolderPtr holder, CancellationToken token) = 0;
  // Returns further data that the backend needs to create the payment.
  virtual Json CreateRequestData(const PaymentRequestHolder& holder) { return {}; }
  void DoUpdatePaymentComponents(const PaymentComponentsPtr& previous) override;

  MockPaymentExtender _mockPaymentExtender;

 private:
  IBrambleTask<> RunPurchase(PaymentRequestHolderPtr holder, CancellationToken token);
  void TellOfSuccess(const PaymentRequestHolder& holder, const PaymentResponse& response);
};

}  // namespace social_sdk
