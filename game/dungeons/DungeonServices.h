#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {
class SubscriberList;
}
namespace engine {
class ComponentList;
}

namespace dungeons {

// Registers the services for dungeons, runs, and choosing a team.
class DungeonServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

void RegisterDungeonSubscribers(commands::SubscriberList& list);
void RegisterDungeonComponents(engine::ComponentList& list);

}  // namespace dungeons
