#pragma once

#include "core/container/IServiceInitializer.h"
#include "libs/base/Namespaces.h"

namespace commands {
class SubscriberList;
}
namespace engine {
class ComponentList;
}

// Windows for what the player gains, and for what he doesn't have enough of.
namespace rewards_gui {

class RewardGuiServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

void RegisterRewardGuiSubscribers(SubscriberList& list);
void RegisterRewardGuiComponents(ComponentList& list);

}  // namespace rewards_gui
