/*
 * Declares the functions that register the siege interface's command subscribers and scene
 * components.
 */
#pragma once

#include "libs/base/Namespaces.h"

namespace commands {
class SubscriberList;
}
namespace engine {
class ComponentList;
}

namespace towndefence_gui {

void RegisterTownDefenceGuiSubscribers(SubscriberList& list);
void RegisterTownDefenceGuiComponents(ComponentList& list);

}  // namespace towndefence_gui
