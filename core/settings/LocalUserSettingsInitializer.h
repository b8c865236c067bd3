#pragma once

#include "core/container/IServiceInitializer.h"

namespace core {

// Registers the service that stores on the device how the player uses the game.
class LocalUserSettingsInitializer final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

}  // namespace core
