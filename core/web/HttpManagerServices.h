#pragma once

#include "core/container/IServiceInitializer.h"

namespace core {

// Small calls of web servers.
class HttpManagerServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

}  // namespace core
