/*
 * Declares the entry points that register the module's services, command subscribers and scene
 * components; callers get the two list types as forward declarations only.
 */
#pragma once

#include "core/container/IServiceInitializer.h"
#include "libs/base/Namespaces.h"

namespace commands {
class SubscriberList;
}
namespace engine {
class ComponentList;
}

namespace customers {

class CustomerServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

void RegisterCustomerSubscribers(commands::SubscriberList& list);
void RegisterCustomerComponents(ComponentList& list);

}  // namespace customers
