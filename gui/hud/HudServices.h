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

namespace gui {

struct HudServices {
  void RegisterServices(IIoC& ioc);
};
void ListHudSubscribers(SubscriberList& list);
void ListHudComponents(ComponentList& list);

}  // namespace gui
