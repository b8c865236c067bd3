#pragma once

#include "core/container/IServiceInitializer.h"

namespace network {

// The connection to the game server.
class NetworkServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

}  // namespace network
