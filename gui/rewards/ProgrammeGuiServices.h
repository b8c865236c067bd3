#pragma once

#include "libs/base/Namespaces.h"

namespace commands {
class SubscriberList;
}
namespace engine {
class ComponentList;
}

namespace rewards_gui {

// Both functions register the windows of the battle pass, of the daily bonus and of the gift for returning
// players.
void RegisterProgrammeGuiSubscribers(SubscriberList& list);
void RegisterProgrammeGuiComponents(ComponentList& list);

}  // namespace rewards_gui
