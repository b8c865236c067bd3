#pragma once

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

namespace rungame_gui {

// Registers the services that open the run game's screen and its windows.
struct RunGameGuiServices {
  void RegisterServices(IIoC& ioc);
};

void RegisterRunGameGuiSubscribers(SubscriberList& list);
void RegisterRunGameGuiComponents(ComponentList& list);

}  // namespace rungame_gui
