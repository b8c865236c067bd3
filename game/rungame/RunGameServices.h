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

namespace rungame {

struct RunGameServices {
  void RegisterServices(core::IIoC& ioc);
};

void ListRunGameSubscribers(commands::SubscriberList& list);
void ListRunGameComponents(engine::ComponentList& list);

}  // namespace rungame
