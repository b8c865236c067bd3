/*
 * Builds the gateways, providers and default parameters for the guest, tester, Google and Apple
 * logins. The OAuth gateways take their client id from KinswaySettings and their controller from
 * the shared components, which may be null. The parameters are starting values that a caller can
 * still change.
 */
#include "social_sdk/providers/ProviderFactories.h"

#include "social_sdk/common/KinswaySettings.h"
#include "social_sdk/providers/CommonControllers.h"
#include "social_sdk/providers/apple/AppleDesktopProvider.h"
#include "social_sdk/providers/google/GoogleDesktopProvider.h"
#include "social_sdk/providers/google/GooglePlayGameServicesProvider.h"
#include "social_sdk/providers/guest/GuestProviders.h"

namespace social_sdk {

using GatewayPtr = std::shared_ptr<IProviderGateway>;
using ProviderPtr = std::shared_ptr<ISocialProviderInner>;

GatewayPtr GuestProviderFactory::CreateGateway(ProviderComponentsPtr) {
  return std::make_shared<GatewayController>();
}
ProviderPtr GuestProviderFactory::CreateProvider() { return std::make_shared<GuestProvider>(); }
// The name has to be non-empty, because the constructor logs an error for an empty one.
InitAndLoginParamsPtr GuestProviderFactory::CreateInitParams(LoginType) {
  return std::make_shared<GuestProviderInitAndLoginParams>("guest_name");
}

ProviderPtr BrambleGuestProviderFactory::CreateProvider() { return std::make_shared<BrambleGuestProvider>(); }
InitAndLoginParamsPtr BrambleGuestProviderFactory::CreateInitParams(LoginType loginType) {
  return std::make_shared<DummyInitAndLoginParams>(ProviderType::Yandex, loginType);
}

ProviderPtr FakeSNProviderFactory::CreateProvider() { return std::make_shared<FakeSNProvider>(); }
InitAndLoginParamsPtr FakeSNProviderFactory::CreateInitParams(LoginType) {
  return std::make_shared<FakeSNProviderInitAndLoginParams>("default_user_id");
}

GatewayPtr GoogleProviderFactory::CreateGateway(ProviderComponentsPtr common) {
  // The desktop gateway needs an OAuth controller, so without one the gateway for Google Play
  // Games is used. `common` is tested first, since it may be null.
  if (!common || !common->customCanvasOAuthController)
    return std::make_shared<GooglePlayGameServicesGateway>();
  return std::make_shared<GoogleDesktopGateway>(KinswaySettings::config().google.clientId,
                                                common->customCanvasOAuthController,
                                                KinswaySettings::isDev());
}
ProviderPtr GoogleProviderFactory::CreateProvider() {
  return std::make_shared<GooglePlayGameServicesProvider>();
}
InitAndLoginParamsPtr GoogleProviderFactory::CreateInitParams(LoginType loginType) {
  return std::make_shared<GooglePlayInitAndLoginParams>(loginType);
}

GatewayPtr AppleIDProviderFactory::CreateGateway(ProviderComponentsPtr common) {
  // An absent Apple configuration gives an empty client id, and absent components give a null
  // controller. Both go to the gateway as they are, without an error here.
  const AppleConfigData* config = KinswaySettings::config().apple.GetConfigData();
  return std::make_shared<AppleOAuthGateway>(config ? config->clientId : "",
                                             common ? common->customCanvasOAuthController : nullptr,
                                             KinswaySettings::isDev());
}
ProviderPtr AppleIDProviderFactory::CreateProvider() { return std::make_shared<AppleDesktopProvider>(); }
// With None, ScopeAsString returns an empty text, so a caller who wants the name or email sets
// `loginOptions` afterwards.
InitAndLoginParamsPtr AppleIDProviderFactory::CreateInitParams(LoginType loginType) {
  return std::make_shared<AppleIDProviderInitAndLoginParams>(AppleLoginOptions::None, loginType);
}

}  // namespace social_sdk
