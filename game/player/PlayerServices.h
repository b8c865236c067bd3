#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {
class SubscriberList;
}

namespace player {

class PlayerServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

// Replaces the player's services in a neighbour's shop.
class MockPlayerServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

void RegisterPlayerSubscribers(commands::SubscriberList& list);

}  // namespace player
