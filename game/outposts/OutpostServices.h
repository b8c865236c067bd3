#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {
class SubscriberList;
}
namespace engine {
class ComponentList;
}

namespace outposts {

// The outposts, as far as they are there without being visited.
class OutpostServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

// The shop of the one that is open, in the outpost's container.
class OutpostShopServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

void ListOutpostSubscribers(commands::SubscriberList& list);
void ListOutpostComponents(engine::ComponentList& list);

}  // namespace outposts
