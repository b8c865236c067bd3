#pragma once

#include "core/container/IServiceInitializer.h"

namespace economy {

class EconomyServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

}  // namespace economy
