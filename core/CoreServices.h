#pragma once

#include "core/container/IServiceInitializer.h"

namespace core {

// Registers what almost every other service works with: named events, files, device facts, JSON.
class CoreServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

}  // namespace core
