#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {
class SubscriberList;
}

namespace shell {

// The shell game at the shop's arcades.
class ShellGameServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

void RegisterShellGameSubscribers(commands::SubscriberList& list);

}  // namespace shell
