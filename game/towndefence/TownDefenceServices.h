#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {
class SubscriberList;
}

namespace towndefence {

// Registers the services for sieges, and for the undead who wander outside the city.
class TownDefenceServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

void RegisterTownDefenceSubscribers(commands::SubscriberList& list);

}  // namespace towndefence
