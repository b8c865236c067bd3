#pragma once

#include "core/container/IServiceInitializer.h"

namespace core {

// Registers the client for simple web requests.
class HttpManagerServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

}  // namespace core
