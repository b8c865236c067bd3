#pragma once

#include "core/container/IServiceInitializer.h"
#include "libs/base/Namespaces.h"

namespace commands {
class SubscriberList;
}
namespace engine {
class ComponentList;
}

namespace quests_gui {

// Registers the services that choose which quests and achievements the HUD shows.
class QuestGuiServices final : public IServiceInitializer {
 public:
  void RegisterServices(IIoC& ioc) override;
};

void RegisterQuestGuiSubscribers(SubscriberList& list);
void RegisterQuestGuiComponents(ComponentList& list);

}  // namespace quests_gui
