#pragma once

#include "core/container/IServiceInitializer.h"
#include "libs/base/Namespaces.h"

namespace commands {
class SubscriberList;
}
namespace engine {
class ComponentList;
}

namespace goals_gui {

// Registers the services that play the game's scripts, for example the tutorial, and those that show dialogs,
// markers and cutscenes.
class GoalGuiServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

void RegisterGoalGuiSubscribers(SubscriberList& list);
void RegisterGoalGuiComponents(ComponentList& list);

}  // namespace goals_gui
