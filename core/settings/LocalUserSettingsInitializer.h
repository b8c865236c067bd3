#pragma once

#include "core/container/IServiceInitializer.h"

namespace core {

// Registers the service for what the device remembers of the way the player uses the game.
class LocalUserSettingsInitializer final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

}  // namespace core
