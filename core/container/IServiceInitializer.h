#pragma once

namespace core {

class IIoC;

// Registers the services of one feature, and does nothing else: no service exists yet. The list of all
// initializers stands in app/.
class IServiceInitializer {
 public:
  virtual ~IServiceInitializer() = default;
  virtual void RegisterServices(IIoC& ioc) = 0;
};

}  // namespace core
