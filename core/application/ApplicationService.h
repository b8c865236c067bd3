#pragma once

#include "core/container/IServiceInitializer.h"

namespace core {

// What happens to the application on its device.
class ApplicationService final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

}  // namespace core
