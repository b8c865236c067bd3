#pragma once

#include "libs/base/Namespaces.h"

namespace commands {
class SubscriberList;
}
namespace engine {
class ComponentList;
}

namespace towndefence_gui {

void ListTownDefenceGuiSubscribers(SubscriberList& list);
void ListTownDefenceGuiComponents(ComponentList& list);

}  // namespace towndefence_gui
