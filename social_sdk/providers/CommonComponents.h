#pragma once

#include <memory>
#include <string>

#include "social_sdk/api/ApiRequest.h"
#include "social_sdk/session/Application.h"

namespace social_sdk {

class IOAuthController;
class IPayloadSerializer;

// Connects a login provider to the sign-in of its platform. Each provider has its own subclass.
class IProviderGateway {
 public:
  virtual ~IProviderGateway() = default;
};

// What the SDK gives to every login provider.
struct ProviderCommonComponents {
  Ref<IHttpManager> http;
  std::shared_ptr<IPayloadSerializer> serializer;
  ApiRequestSessionPtr session = std::make_shared<ApiRequestSession>();
  std::shared_ptr<IOAuthController> customCanvasOAuthController;
  std::string customDesktopAuthHost;
};
using ProviderComponentsPtr = std::shared_ptr<ProviderCommonComponents>;

// What the SDK gives to every payment provider. All payment providers share one object, because some members
// are set only later.
struct PaymentCommonComponents {
  std::shared_ptr<IProviderGateway> gateway;
  // Replaced by the backend's settings, or by null if it has sent none.
  std::shared_ptr<PlatformConfig> platformConfig = std::make_shared<PlatformConfig>();
  ApiRequestSessionPtr apiSession = std::make_shared<ApiRequestSession>();
  std::shared_ptr<ApplicationConfig> applicationConfig = std::make_shared<ApplicationConfig>();
  bool shouldUseOldPayment = false;
  Ref<IHttpManager> httpManager;
};
using PaymentComponentsPtr = std::shared_ptr<PaymentCommonComponents>;

}  // namespace social_sdk
