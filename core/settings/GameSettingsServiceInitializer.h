#pragma once

#include "core/container/IServiceInitializer.h"

namespace core {

// Volumes and language, and whether the device lets the game send notifications.
class GameSettingsServiceInitializer final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

}  // namespace core
