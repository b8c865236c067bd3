#pragma once

#include "libs/base/Namespaces.h"

namespace commands {
class SubscriberList;
}
namespace engine {
class ComponentList;
}

namespace rewards_gui {

// The windows of the battle pass, the daily bonus and the gift for returning players.
void RegisterProgrammeGuiSubscribers(SubscriberList& list);
void RegisterProgrammeGuiComponents(ComponentList& list);

}  // namespace rewards_gui
