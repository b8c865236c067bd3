#pragma once

namespace core {

class IIoC;

// Registers the services of one feature. It must do nothing else, because no service exists yet. All
// initializers are listed in app/Services.cpp.
class IServiceInitializer {
 public:
  virtual ~IServiceInitializer() = default;
  virtual void RegisterServices(IIoC& ioc) = 0;
};

}  // namespace core
