#pragma once

#include "social_sdk/payment/PaymentProviderExtender.h"
#include "social_sdk/providers/IProviderFactory.h"

namespace social_sdk {

// A provider without a store: only emulated purchases succeed.
class SimplePaymentProvider : public PaymentProviderExtender {
 public:
  explicit SimplePaymentProvider(PaymentComponentsPtr components)
      : PaymentProviderExtender(std::move(components)) {}

 protected:
  IBrambleTask<Result<>> DoInit(PaymentInitParams initParams) override;
  void ProceedBuy(PaymentRequestHolderPtr holder, CancellationToken token) override;
};

// A provider for projects whose payments aren't set up yet, as its log and its errors say. It has no store,
// either.
class FakePaymentProvider final : public PaymentProviderExtender {
 public:
  explicit FakePaymentProvider(PaymentComponentsPtr components);

 private:
  IBrambleTask<Result<>> DoInit(PaymentInitParams initParams) override;
  void ProceedBuy(PaymentRequestHolderPtr holder, CancellationToken token) override;
};

// Used when the backend knows no way to pay. It has no products, and buying raises an error.
class StubPaymentProvider final : public PaymentProvider, public IMobilePaymentProvider {
 public:
  explicit StubPaymentProvider(PaymentComponentsPtr components);

  void Buy(PaymentRequest request, CancellationToken token = {}) override;
  IBrambleTask<RequestSKUResult> RequestSKU(std::vector<std::string> skus) override;
  bool IsProductAvailableToPurchase(const std::string& sku) override;

 private:
  IBrambleTask<Result<>> DoInit(PaymentInitParams initParams) override;
};

// Makes providers that need nothing but the components.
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
