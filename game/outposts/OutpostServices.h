#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {
class SubscriberList;
}
namespace engine {
class ComponentList;
}

namespace outposts {

// The outposts' services that also exist while no outpost is open.
class OutpostServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

// The services of the open outpost's shop, in the outpost's container.
class OutpostShopServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

void RegisterOutpostSubscribers(commands::SubscriberList& list);
void RegisterOutpostComponents(engine::ComponentList& list);

}  // namespace outposts
