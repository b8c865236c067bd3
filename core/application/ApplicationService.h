#pragma once

#include "core/container/IServiceInitializer.h"

namespace core {

// Registers the services that report when the application is paused or ends.
class ApplicationService final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

}  // namespace core
