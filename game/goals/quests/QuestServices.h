#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {
class SubscriberList;
}

namespace goals {

// Registers the services for quests and achievements.
class QuestServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

void RegisterQuestSubscribers(commands::SubscriberList& list);

}  // namespace goals
