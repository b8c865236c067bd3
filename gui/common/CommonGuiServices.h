/*
 * Declares three separate registration steps, for services, command subscribers and scene
 * components. The lists are only passed by reference, so forward declarations are enough.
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

// Registers the services of gui/common.
namespace gui {

class CommonGuiServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

void RegisterCommonGuiSubscribers(SubscriberList& list);
void RegisterCommonGuiComponents(ComponentList& list);

}  // namespace gui
