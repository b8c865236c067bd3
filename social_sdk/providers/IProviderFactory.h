#pragma once

#include "social_sdk/payment/IPaymentProvider.h"
#include "social_sdk/providers/ISocialProvider.h"

namespace social_sdk {

// The base of all factories for providers. A factory can create login providers, payment providers or both.
class IFactory {
 public:
  virtual ~IFactory() = default;
};

class IProviderFactory : public virtual IFactory {
 public:
  virtual std::shared_ptr<IProviderGateway> CreateGateway(ProviderComponentsPtr common) = 0;
  virtual std::shared_ptr<ISocialProviderInner> CreateProvider() = 0;
  virtual InitAndLoginParamsPtr CreateInitParams(LoginType loginType) = 0;
};

class IPaymentProviderFactory : public virtual IFactory {
 public:
  virtual std::shared_ptr<IPaymentProviderInner> CreatePaymentProvider(
      PaymentComponentsPtr paymentCommonComponents) = 0;
};

}  // namespace social_sdk
