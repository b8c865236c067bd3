/*
 * Declares the initializer that registers the device's local settings.
 */
#pragma once

#include "core/container/IServiceInitializer.h"

namespace core {

class LocalUserSettingsInitializer final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

}  // namespace core
