#pragma once

#include "core/container/IServiceInitializer.h"

namespace core {

// Registers the services that bring the player into the game.
class StartServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

}  // namespace core
