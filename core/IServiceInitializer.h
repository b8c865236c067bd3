#pragma once

namespace core {

class IIoC;

// Registers the services of one feature, and does nothing else: no service exists yet. The list of all
// initializers stands in app/.
class IServiceInitializer {
 public:
  virtual void RegisterServices(IIoC& ioc) = 0;

 protected:
  ~IServiceInitializer() = default;
};

// RegisterAll<CoroutineServices, ApplicationService>(ioc);
template <class... Initializers>
void RegisterAll(IIoC& ioc) {
  (Initializers().RegisterServices(ioc), ...);
}

}  // namespace core
