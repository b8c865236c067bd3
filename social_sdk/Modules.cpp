#include "social_sdk/Modules.h"

#include "social_sdk/payment/FakeProviders.h"
#include "social_sdk/providers/Factory.h"

namespace social_sdk {

void RegisterModules() {
  Factory::Register<FakeProviderFactory>("Fake");
  Factory::Register<StubProviderFactory>("Stub");
}

}  // namespace social_sdk
