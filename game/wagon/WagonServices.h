/*
 * Declares the functions that register the wagon game. Forward declarations are enough here, since
 * the registries are only passed by reference.
 */
#pragma once

#include "core/container/IServiceInitializer.h"
#include "libs/base/Namespaces.h"

namespace commands {
class SubscriberList;
}
namespace core {
class IIoC;
}
namespace engine {
class ComponentList;
}

namespace wagon {

class WagonServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

void RegisterWagonSubscribers(SubscriberList& list);
void RegisterWagonComponents(ComponentList& list);

}  // namespace wagon
