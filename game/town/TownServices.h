#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {
class SubscriberList;
}  // namespace commands

namespace town {

// The services for the town's buildings, and for the city's screens.
class TownServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

void RegisterTownSubscribers(commands::SubscriberList& list);

}  // namespace town
