#pragma once

#include "core/container/IServiceInitializer.h"

namespace core {

// The game's data files, as they come from the file host.
class FileSyncServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

}  // namespace core
