#pragma once

#include "core/container/IServiceInitializer.h"

namespace core {

// Registers the services that load assets and make scene objects of them.
class AssetServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

}  // namespace core
