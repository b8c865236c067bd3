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

// The run game's screen, and the windows for its team and its rewards.
struct RunGameGuiServices {
  void RegisterServices(IIoC& ioc);
};

void RegisterRunGameGuiSubscribers(SubscriberList& list);
void RegisterRunGameGuiComponents(ComponentList& list);

}  // namespace rungame_gui
