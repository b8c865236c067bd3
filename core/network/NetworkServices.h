#pragma once

#include "core/container/IServiceInitializer.h"

namespace network {

// Registers the connection to the game server.
class NetworkServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

}  // namespace network
