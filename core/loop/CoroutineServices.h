#pragma once

#include "core/container/IServiceInitializer.h"

namespace core {

// The main loop and the ticks.
class CoroutineServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

}  // namespace core
