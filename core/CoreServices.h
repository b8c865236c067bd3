#pragma once

#include "core/IServiceInitializer.h"

namespace core {

// Files, device facts, JSON: what almost every other service works with.
class CoreServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

}  // namespace core
