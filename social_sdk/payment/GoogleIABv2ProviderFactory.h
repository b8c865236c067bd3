#pragma once

#include "social_sdk/providers/IProviderFactory.h"

namespace social_sdk {

// The phone's store: through the engine, or by the older way of the billing plug-in where the game asks for
// that.
class GoogleIABv2ProviderFactory final : public IPaymentProviderFactory {
 public:
  std::shared_ptr<IPaymentProviderInner> CreatePaymentProvider(PaymentComponentsPtr components) override;
};

}  // namespace social_sdk
