/*
 * Declares the two entry points through which the reward managers become services and command
 * subscribers.
 */
#pragma once

#include "core/container/IServiceInitializer.h"

namespace commands {
class SubscriberList;
}

namespace rewards {

class RewardProgrammeServices final : public core::IServiceInitializer {
 public:
  void RegisterServices(core::IIoC& ioc) override;
};

void RegisterRewardProgrammeSubscribers(commands::SubscriberList& list);

}  // namespace rewards
