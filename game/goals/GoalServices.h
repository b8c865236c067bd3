/*
 * Declares the two entry points that connect goals to the container and the command subscribers.
 */
#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {
class SubscriberList;
}

namespace goals {

class GoalServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

void RegisterGoalSubscribers(commands::SubscriberList& list);

}  // namespace goals
