#pragma once

#include "social_sdk/providers/IProviderFactory.h"

namespace social_sdk {

// Makes the provider for the phone's store: through the engine, or through the older billing plug-in if the
// game asks for that.
class GoogleIABv2ProviderFactory final : public IPaymentProviderFactory {
 public:
  std::shared_ptr<IPaymentProviderInner> CreatePaymentProvider(PaymentComponentsPtr components) override;
};

}  // namespace social_sdk
