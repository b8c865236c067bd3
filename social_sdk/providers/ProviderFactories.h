/*
 * Declares the factories that give a login its gateway, provider and default parameters. They
 * share the IProviderFactory interface and hold no state of their own, so one factory can serve
 * several logins.
 */
#pragma once

#include "social_sdk/providers/IProviderFactory.h"

namespace social_sdk {

class GuestProviderFactory final : public IProviderFactory {
 public:
  std::shared_ptr<IProviderGateway> CreateGateway(ProviderComponentsPtr common) override;
  std::shared_ptr<ISocialProviderInner> CreateProvider() override;
  // Ignores `loginType`, because a guest's login never asks the player anything.
  InitAndLoginParamsPtr CreateInitParams(LoginType loginType) override;
};

// Is a payment factory too, but returns null for the payment provider as well as for the gateway,
// so a caller must be ready for both.
class BrambleGuestProviderFactory final : public IProviderFactory, public IPaymentProviderFactory {
 public:
  std::shared_ptr<IProviderGateway> CreateGateway(ProviderComponentsPtr) override { return nullptr; }
  std::shared_ptr<ISocialProviderInner> CreateProvider() override;
  InitAndLoginParamsPtr CreateInitParams(LoginType loginType) override;
  std::shared_ptr<IPaymentProviderInner> CreatePaymentProvider(PaymentComponentsPtr) override {
    return nullptr;
  }
};

class FakeSNProviderFactory final : public IProviderFactory {
 public:
  // A Provider subclass that is left with a null gateway can't use GatewayAs, which throws an
  // InvalidCastError for null.
  std::shared_ptr<IProviderGateway> CreateGateway(ProviderComponentsPtr) override { return nullptr; }
  std::shared_ptr<ISocialProviderInner> CreateProvider() override;
  InitAndLoginParamsPtr CreateInitParams(LoginType loginType) override;
};

class GoogleProviderFactory final : public IProviderFactory {
 public:
  // Which gateway comes back depends on `common`: the desktop one if it holds an OAuth controller,
  // otherwise the one for Google Play Games.
  std::shared_ptr<IProviderGateway> CreateGateway(ProviderComponentsPtr common) override;
  std::shared_ptr<ISocialProviderInner> CreateProvider() override;
  InitAndLoginParamsPtr CreateInitParams(LoginType loginType) override;
};

// Makes a provider that uses Apple's web page, which works on every device.
class AppleIDProviderFactory final : public IProviderFactory {
 public:
  std::shared_ptr<IProviderGateway> CreateGateway(ProviderComponentsPtr common) override;
  std::shared_ptr<ISocialProviderInner> CreateProvider() override;
  InitAndLoginParamsPtr CreateInitParams(LoginType loginType) override;
};

}  // namespace social_sdk
