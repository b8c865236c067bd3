#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "game/economy/rewards/RewardCommands.h"

namespace economy {

// For tests without windows: every reward is given at once. Register it with
// AddService<NoRewardWindows, NoRewardWindows>().
class NoRewardWindows final : public BaseRKCommandSubscriber {
 public:
  explicit NoRewardWindows(IRKCommandDispatcher& dispatcher) : _dispatcher(dispatcher) {}
  static void BindHandlers(Handlers& on) { on(&NoRewardWindows::Acknowledge); }

 private:
  void Acknowledge(const ShowCommonRewardCommand& shown) {
    _dispatcher.DispatchCommand(
        CommonRewardHandledCommand{.handledReward = shown.reward, .context = shown.context});
  }

  IRKCommandDispatcher& _dispatcher;
};

}  // namespace economy
