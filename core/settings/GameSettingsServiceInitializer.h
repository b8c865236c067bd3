#pragma once

#include "core/container/IServiceInitializer.h"

namespace core {

// Registers the services for volumes, language and the permission to send notifications.
class GameSettingsServiceInitializer final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

}  // namespace core
