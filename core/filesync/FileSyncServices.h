#pragma once

#include "core/container/IServiceInitializer.h"

namespace core {

// Registers the services that download the game's data files.
class FileSyncServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

}  // namespace core
