#pragma once

#include "game/economy/rewards/IRewardService.h"

namespace core {
class IIoC;
}

namespace economy {

// Passes each reward on to the service that handles its type. Services are looked up only when they are
// needed.
class RewardService final : public IRewardService {
 public:
  explicit RewardService(IIoC& ioc) : _ioc(ioc) {}

  using IRewardService::HandleReward;
  void HandleReward(const Reward& reward, RewardHandleContext context = RewardHandleContext::None) override;

 private:
  void AddResource(const Reward& reward, bool isOverLimit);
  void AddSubscription(const Reward& reward);
  // Passes the service `Model` to `call`. If there is none, logs a warning.
  template <class Model, class Call>
  void Give(const Reward& reward, Call call);

  IIoC& _ioc;
};

}  // namespace economy
