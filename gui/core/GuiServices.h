#pragma once

#include "core/container/IServiceInitializer.h"
#include "libs/base/Namespaces.h"

namespace commands {
class SubscriberList;
}
namespace engine {
class ComponentList;
}

namespace gui {

// Registers the services that all windows share, such as IGUIManager.
class GuiServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

void RegisterGuiSubscribers(commands::SubscriberList& list);
void RegisterGuiComponents(ComponentList& list);

}  // namespace gui
