/*
 * Chooses between two implementations of the phone's store and wires up what each needs.
 */
#include "social_sdk/payment/GoogleIABv2ProviderFactory.h"

#include "libs/base/ResettableSingleton.h"
#include "social_sdk/device/EngineEventsHandler.h"
#include "social_sdk/payment/plugin/AndroidPaymentProvider.h"
#include "social_sdk/payment/plugin/BillingPluginMainWrapper.h"
#include "social_sdk/payment/store/EngineIapGateway.h"
#include "social_sdk/payment/store/EngineIapGatewayAdapter.h"
#include "social_sdk/payment/store/EngineIapPaymentProvider.h"

namespace social_sdk {

std::shared_ptr<IPaymentProviderInner> GoogleIABv2ProviderFactory::CreatePaymentProvider(
    PaymentComponentsPtr components) {
  IEngineEventsHandler* events = &EngineEventsHandler::instance();
  // The choice is made once, here. A later change of the setting doesn't affect a provider that
  // exists.
  if (components->shouldUseOldPayment)
    return std::make_shared<AndroidPaymentProvider>(components,
                                                    &ResettableSingleton<BillingPluginMainWrapper>(), events);
  // This provider is given its own gateway, while the one above gets a pointer to a shared plugin
  // wrapper.
  return std::make_shared<EngineIapPaymentProvider>(
      components, std::make_unique<EngineIapGatewayAdapter>(std::make_unique<EngineIapGateway>()), events);
}

}  // namespace social_sdk
