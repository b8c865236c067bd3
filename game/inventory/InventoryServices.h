/*
 * Declares the entry points that fill the container, the subscriber list and the component list
 * which the caller passes in.
 */
#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {
class SubscriberList;
}

namespace engine {
class ComponentList;
}

namespace inventory {

class InventoryServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

void RegisterInventorySubscribers(commands::SubscriberList& list);
void RegisterInventoryComponents(engine::ComponentList& list);

}  // namespace inventory
