#pragma once

#include "core/container/IServiceInitializer.h"
#include "libs/base/Namespaces.h"

namespace commands {
class SubscriberList;
}

namespace ads {

// Videos for a reward, and the notifications that call the player back to the game.
class AdServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

void RegisterAdSubscribers(SubscriberList& list);

}  // namespace ads
