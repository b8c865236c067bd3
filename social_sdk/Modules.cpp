#include "social_sdk/Modules.h"

#include "social_sdk/payment/FakeProviders.h"
#include "social_sdk/payment/GoogleIABv2ProviderFactory.h"
#include "social_sdk/providers/Factory.h"

namespace social_sdk {

void RegisterModules() {
  Factory::Register<FakeProviderFactory>("Fake");
  Factory::Register<GoogleIABv2ProviderFactory>("GoogleIABv2");
  Factory::Register<StubProviderFactory>("Stub");
}

}  // namespace social_sdk
