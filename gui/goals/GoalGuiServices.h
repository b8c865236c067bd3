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

// Registers the services for scripts, such as the tutorial, and for dialogs, markers and cutscenes.
class GoalGuiServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

void RegisterGoalGuiSubscribers(SubscriberList& list);
void RegisterGoalGuiComponents(ComponentList& list);

}  // namespace goals_gui
