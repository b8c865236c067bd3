#pragma once

#include "core/container/IServiceInitializer.h"
#include "libs/base/Namespaces.h"

namespace commands {
class SubscriberList;
}

namespace ads {

// Registers the services for videos with a reward, and for the notifications that remind the player of the
// game.
class AdServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

void RegisterAdSubscribers(SubscriberList& list);

}  // namespace ads
