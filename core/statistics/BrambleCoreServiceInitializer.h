#pragma once

#include "core/container/IServiceInitializer.h"

namespace core {

// Registers the services that report to the publisher: statistics, error reports and play time.
class BrambleCoreServiceInitializer final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

}  // namespace core
