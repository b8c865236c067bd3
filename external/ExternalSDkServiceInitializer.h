#pragma once

#include "core/container/IServiceInitializer.h"
#include "libs/base/Namespaces.h"

namespace commands {
class SubscriberList;
}

namespace external {

// The doors to the SDKs of other makers.
class ExternalSDkServiceInitializer final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

void ListExternalSubscribers(SubscriberList& list);

}  // namespace external
