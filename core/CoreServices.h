#pragma once

#include "core/container/IServiceInitializer.h"

namespace core {

// Named events, files, device facts, JSON: what almost every other service works with.
class CoreServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

}  // namespace core
