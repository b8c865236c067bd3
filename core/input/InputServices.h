#pragma once

#include "core/container/IServiceInitializer.h"

namespace core {

class InputSystemLastActionsCacheServiceInitializer final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

class FPSTargetingSystemServiceInitializer final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

}  // namespace core
