#pragma once

#include "core/container/IServiceInitializer.h"
#include "libs/base/Namespaces.h"

namespace commands {
class SubscriberList;
}

namespace external {

// Registers the bridges to third-party SDKs.
class ExternalSDkServiceInitializer final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

void RegisterExternalSubscribers(SubscriberList& list);

}  // namespace external
