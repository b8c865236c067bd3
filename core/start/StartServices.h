#pragma once

#include "core/container/IServiceInitializer.h"

namespace core {

// Registers the services for the start of the game.
class StartServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

}  // namespace core
