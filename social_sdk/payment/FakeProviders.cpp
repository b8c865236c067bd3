/*
 * Stands in for a store where there is none. Initialisation succeeds in all three providers, and a
 * real purchase then ends in an exception. Two of them extend PaymentProviderExtender and throw
 * only from ProceedBuy, while StubPaymentProvider implements Buy itself and so has no simulated
 * purchases.
 */
#include "social_sdk/payment/FakeProviders.h"

#include "social_sdk/common/Log.h"

namespace social_sdk {

IBrambleTask<Result<>> SimplePaymentProvider::DoInit(PaymentInitParams) {
  co_return Result<>::SuccessResult();
}

void SimplePaymentProvider::ProceedBuy(PaymentRequestHolderPtr, CancellationToken) {
  throw NotImplementedError("This way to pay has no store");
}

FakePaymentProvider::FakePaymentProvider(PaymentComponentsPtr components)
    : PaymentProviderExtender(std::move(components)) {
  SetProvider(PaymentProviderType::Fake);
}

IBrambleTask<Result<>> FakePaymentProvider::DoInit(PaymentInitParams) {
  // A warning and not a failed result, because simulated purchases still work.
  Log::Warning(
      "You're using fake payment provider. It supports only test payments. Goto Kinsway Admin panel and "
      "configure your payment service.");
  co_return Result<>::SuccessResult();
}

void FakePaymentProvider::ProceedBuy(PaymentRequestHolderPtr, CancellationToken) {
  throw NotImplementedError(
      "You're using fake payment provider. It doesnt support real payments. Goto Kinsway Admin panel and "
      "configure your payment service.");
}

StubPaymentProvider::StubPaymentProvider(PaymentComponentsPtr components)
    : PaymentProvider(std::move(components)) {
  SetProvider(PaymentProviderType::Stub);
}

IBrambleTask<Result<>> StubPaymentProvider::DoInit(PaymentInitParams) { co_return Result<>::SuccessResult(); }

void StubPaymentProvider::Buy(PaymentRequest, CancellationToken) {
  // Throws instead of calling the request's `onComplete`. The platform and the client type tell
  // which route the backend lacks.
  const ApplicationConfig& config = *commonComponents()->applicationConfig;
  throw InvalidOperationError(
      Format("Ask your server-buddy to configure payment route for platform={0}, clientType={1}",
             config.platform, config.clientType));
}

IBrambleTask<RequestSKUResult> StubPaymentProvider::RequestSKU(std::vector<std::string>) {
  // Success with an empty list, so that a shop without products isn't taken for a failed request.
  co_return {.success = true};
}

bool StubPaymentProvider::IsProductAvailableToPurchase(const std::string&) {
  throw NotImplementedError("There is no store to ask");
}

}  // namespace social_sdk
