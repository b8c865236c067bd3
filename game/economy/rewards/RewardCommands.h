#pragma once

#include <any>
#include <memory>

#include "core/commands/Command.h"
#include "game/data/Reward.h"
#include "game/economy/rewards/RewardEnums.h"

namespace economy {

// A reward that is being shown. It is identified by its address: two objects with equal values are different
// rewards.
using SharedReward = std::shared_ptr<const Reward>;

// Additional data for IRewardTaskService::HandleReward. The caller gets it back in `onRewardHandled`.
struct RewardTaskContext {
  using Type = RewardTaskType;
  Type type = Type::None;
  std::any data;  // for the reward's window: for example a quest's ident as a std::string
  RewardHandleContext handleContext = RewardHandleContext::None;
  bool handleRewardsByMyself = false;  // the reward is only shown, and the caller must give it
};

// Asks the queue of reward windows to show a reward. When the window has closed, the queue answers with a
// CommonRewardHandledCommand for the same reward. If the reward needs no window, the answer comes one frame
// later.
struct ShowCommonRewardCommand : Command<"internal.show.reward.common"> {
  SharedReward reward;
  RewardTaskContext context;
};
struct CommonRewardHandledCommand : Command<"internal.reward_queue.common_reward_handled"> {
  SharedReward handledReward;
  RewardTaskContext context;
};

struct ShowLevelUpPlayerRewardCommand : Command<"internal.show.rewards.level_up_player"> {
  int32_t toLevel = 0;
};

}  // namespace economy
