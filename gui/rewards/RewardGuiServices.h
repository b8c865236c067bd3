#pragma once

#include "core/container/IServiceInitializer.h"
#include "libs/base/Namespaces.h"

namespace commands {
class SubscriberList;
}
namespace engine {
class ComponentList;
}

// Windows that announce the player's rewards, and a window for prices that he can't pay.
namespace rewards_gui {

class RewardGuiServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

void RegisterRewardGuiSubscribers(SubscriberList& list);
void RegisterRewardGuiComponents(ComponentList& list);

}  // namespace rewards_gui
