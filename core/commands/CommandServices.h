#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {

// Registers the services that send and dispatch commands, and those for the server's time, timers and random
// numbers. The program must also register a CommandList and a SubscriberList.
class CommandServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

// Registers a dispatcher, a command server and a scheduler that do nothing, because a visit to a neighbour's
// shop must not change anything on the server.
class MockCommandServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

}  // namespace commands
