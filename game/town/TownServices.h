#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {
class SubscriberList;
}  // namespace commands

namespace town {

// The town's buildings, and what the city's screens know of them.
class TownServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

void RegisterTownSubscribers(commands::SubscriberList& list);

}  // namespace town
