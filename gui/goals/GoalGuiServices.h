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

// The services for scripts, and for what they show: dialogs, markers and cutscenes.
class GoalGuiServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

void RegisterGoalGuiSubscribers(SubscriberList& list);
void RegisterGoalGuiComponents(ComponentList& list);

}  // namespace goals_gui
