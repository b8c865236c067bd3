/*
 * Declares what the program calls to set up pathfinding: one function registers its services, the
 * others fill the subscriber and component lists.
 */
#pragma once

#include "core/container/IServiceInitializer.h"
#include "libs/base/Namespaces.h"

namespace commands {
class SubscriberList;
}
namespace engine {
class ComponentList;
}

namespace pathfinder {

class PathfinderServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

void RegisterPathfinderSubscribers(SubscriberList& list);
void RegisterPathfinderComponents(ComponentList& list);

}  // namespace pathfinder
