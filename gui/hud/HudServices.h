/*
 * Declares the HUD's registration functions, with only forward declarations of the registries that
 * they fill.
 */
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
void RegisterHudSubscribers(SubscriberList& list);
void RegisterHudComponents(ComponentList& list);

}  // namespace gui
