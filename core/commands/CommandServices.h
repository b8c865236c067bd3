#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {

// Registers the command layer and the services that the server controls: its clock, timers and random
// numbers. They need a CommandList and a SubscriberList, which the program registers.
class CommandServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

// Registers replacements of these services for a neighbour's shop, where nothing may be sent to the server.
class MockCommandServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

}  // namespace commands
