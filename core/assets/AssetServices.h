#pragma once

#include "core/container/IServiceInitializer.h"

namespace core {

// Assets, and what is made of them.
class AssetServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

}  // namespace core
