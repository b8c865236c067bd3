/*
 * Declares the entry points that register the wagon game's services, command subscribers and scene
 * components, so that callers needn't include its windows or presenters.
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

namespace wagon_gui {

class WagonGuiServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

void RegisterWagonGuiSubscribers(SubscriberList& list);
void RegisterWagonGuiComponents(ComponentList& list);

}  // namespace wagon_gui
