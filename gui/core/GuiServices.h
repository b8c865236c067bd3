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

// The services that every window needs: the stack and the popups, the canvas, buttons and animations.
class GuiServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

void RegisterGuiSubscribers(commands::SubscriberList& list);
void RegisterGuiComponents(ComponentList& list);

}  // namespace gui
