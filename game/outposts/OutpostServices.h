#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {
class SubscriberList;
}
namespace engine {
class ComponentList;
}

namespace outposts {

// The services that exist even while the player isn't in an outpost.
class OutpostServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

// The services of the outpost that the player is visiting, in TheGame::outpostIoC.
class OutpostShopServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

void RegisterOutpostSubscribers(commands::SubscriberList& list);
void RegisterOutpostComponents(engine::ComponentList& list);

}  // namespace outposts
