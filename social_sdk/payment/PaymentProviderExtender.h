#pragma once

#include "social_sdk/payment/MockPaymentExtender.h"
#include "social_sdk/payment/PaymentProvider.h"

namespace social_sdk {

// A way to pay whose purchases begin on the backend: it creates the payment there, and hands that on to the
// store, or to the emulation that a developer has chosen.
class PaymentProviderExtender : public PaymentProvider {
 public:
  void Buy(PaymentRequest request, CancellationToken token = {}) override;

 protected:
  explicit PaymentProviderExtender(PaymentComponentsPtr components,
                                   std::shared_ptr<IMockPaymentDialog> mockPaymentDialog = nullptr,
                                   std::shared_ptr<IKinswayTimer> timerDeffered = nullptr);

  // The payment is the holder's response. It ends in the holder's Complete, or in an error.
  virtual void ProceedBuy(PaymentRequestHolderPtr holder, CancellationToken token) = 0;
  // What else the backend is told when it creates the payment.
  virtual Json CreateRequestData(const PaymentRequestHolder& holder) { return {}; }
  void DoUpdatePaymentComponents(const PaymentComponentsPtr& previous) override;

  MockPaymentExtender _mockPaymentExtender;

 private:
  IBrambleTask<> RunPurchase(PaymentRequestHolderPtr holder, CancellationToken token);
  void TellOfSuccess(const PaymentRequestHolder& holder, const PaymentResponse& response);
};

}  // namespace social_sdk
