#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {

// The command layer, and what the server drives: its clock, its timers, its random numbers. It needs a
// CommandList and a SubscriberList, which the program registers.
class CommandServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

// The same for the container of a neighbour's shop, where nothing may reach the server.
class MockCommandServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

}  // namespace commands
