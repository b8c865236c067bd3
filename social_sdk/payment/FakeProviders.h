#pragma once

#include "social_sdk/payment/PaymentProviderExtender.h"
#include "social_sdk/providers/IProviderFactory.h"

namespace social_sdk {

// Has no store: only purchases that MockPaymentExtender simulates succeed.
class SimplePaymentProvider : public PaymentProviderExtender {
 public:
  explicit SimplePaymentProvider(PaymentComponentsPtr components)
      : PaymentProviderExtender(std::move(components)) {}

 protected:
  IBrambleTask<Result<>> DoInit(PaymentInitParams initParams) override;
  void ProceedBuy(PaymentRequestHolderPtr holder, CancellationToken token) override;
};

// For a project whose payments aren't set up on the backend yet. Only simulated purchases succeed. The error
// of the others tells the developer what to set up.
class FakePaymentProvider final : public PaymentProviderExtender {
 public:
  explicit FakePaymentProvider(PaymentComponentsPtr components);

 private:
  IBrambleTask<Result<>> DoInit(PaymentInitParams initParams) override;
  void ProceedBuy(PaymentRequestHolderPtr holder, CancellationToken token) override;
};

// Used when the backend offers the game no way to pay. There are no products, and buying raises an error.
class StubPaymentProvider final : public PaymentProvider, public IMobilePaymentProvider {
 public:
  explicit StubPaymentProvider(PaymentComponentsPtr components);

  void Buy(PaymentRequest request, CancellationToken token = {}) override;
  IBrambleTask<RequestSKUResult> RequestSKU(std::vector<std::string> skus) override;
  bool IsProductAvailableToPurchase(const std::string& sku) override;

 private:
  IBrambleTask<Result<>> DoInit(PaymentInitParams initParams) override;
};

// Makes providers whose constructor takes only the PaymentCommonComponents.
template <class Made>
class PlainPaymentProviderFactory final : public IPaymentProviderFactory {
 public:
  std::shared_ptr<IPaymentProviderInner> CreatePaymentProvider(PaymentComponentsPtr components) override {
    return std::make_shared<Made>(std::move(components));
  }
};
using FakeProviderFactory = PlainPaymentProviderFactory<FakePaymentProvider>;
using StubProviderFactory = PlainPaymentProviderFactory<StubPaymentProvider>;

}  // namespace social_sdk
