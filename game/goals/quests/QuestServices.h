#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {
class SubscriberList;
}

namespace goals {

// Quests and achievements. Unlike the goals that they stand on, they need nearly all other models.
class QuestServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

void RegisterQuestSubscribers(commands::SubscriberList& list);

}  // namespace goals
