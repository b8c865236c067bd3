#pragma once

#include "social_sdk/payment/MockPaymentExtender.h"
#include "social_sdk/payment/PaymentProvider.h"

namespace social_sdk {

// A way to pay that first creates each payment on the backend. Then it passes the payment on to the store, or
// to the simulation that a developer has chosen.
class PaymentProviderExtender : public PaymentProvider {
 public:
  void Buy(PaymentRequest request, CancellationToken token = {}) override;

 protected:
  explicit PaymentProviderExtender(PaymentComponentsPtr components,
                                   std::shared_ptr<IMockPaymentDialog> mockPaymentDialog = nullptr,
                                   std::shared_ptr<IKinswayTimer> timerDeffered = nullptr);

  // Starts the purchase at the store. `holder->response` is the payment that the backend has created. At the
  // end of the purchase, the subclass must call `holder->Complete`, unless this function raises an error.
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
