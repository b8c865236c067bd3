#pragma once

#include "core/container/IServiceInitializer.h"

namespace core {

// Registers what almost every other service needs: named events, files, device information and JSON.
class CoreServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

}  // namespace core
