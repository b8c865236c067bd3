#pragma once

#include "core/container/IServiceInitializer.h"

namespace core {

// What tells the makers of the game: statistics, remote logs, play time.
class BrambleCoreServiceInitializer final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

}  // namespace core
