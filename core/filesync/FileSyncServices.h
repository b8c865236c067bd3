#pragma once

#include "core/container/IServiceInitializer.h"

namespace core {

// Registers the services that bring the game's data files from the file host.
class FileSyncServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

}  // namespace core
