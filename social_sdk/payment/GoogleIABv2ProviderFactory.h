#pragma once

#include "social_sdk/providers/IProviderFactory.h"

namespace social_sdk {

// Makes the provider for the phone's store: an EngineIapPaymentProvider, or an AndroidPaymentProvider if
// `components->shouldUseOldPayment` is set.
class GoogleIABv2ProviderFactory final : public IPaymentProviderFactory {
 public:
  std::shared_ptr<IPaymentProviderInner> CreatePaymentProvider(PaymentComponentsPtr components) override;
};

}  // namespace social_sdk
