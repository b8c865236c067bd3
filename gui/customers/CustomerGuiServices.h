/*
 * Declares the two registrations for the customer GUI: one for its services, one for its scene
 * components.
 */
#pragma once

#include "core/container/IServiceInitializer.h"
#include "libs/base/Namespaces.h"

namespace engine {
class ComponentList;
}

namespace customers_gui {

class CustomerGuiServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

void RegisterCustomerGuiComponents(ComponentList& list);

}  // namespace customers_gui
