#pragma once

#include "game/economy/rewards/IRewardService.h"

namespace core {
class IIoC;
}

namespace economy {

// Reaches nearly every model, and looks each one up only when a reward is for it.
class RewardService final : public IRewardService {
 public:
  explicit RewardService(IIoC& ioc) : _ioc(ioc) {}

  using IRewardService::HandleReward;
  void HandleReward(const Reward& reward, RewardHandleContext context = RewardHandleContext::None) override;

 private:
  void AddResource(const Reward& reward, bool isOverLimit);
  void AddSubscription(const Reward& reward);
  // Calls the model, or says in the log that there is none.
  template <class Model, class Call>
  void Give(const Reward& reward, Call call);

  IIoC& _ioc;
};

}  // namespace economy
