#pragma once

#include "core/container/IServiceInitializer.h"

namespace core {

// Registers the main loop and its tick events.
class CoroutineServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

}  // namespace core
