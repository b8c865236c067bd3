#pragma once

#include <any>
#include <memory>

#include "core/commands/Command.h"
#include "game/data/Reward.h"
#include "game/economy/rewards/RewardEnums.h"

namespace economy {

// A reward on its way through the windows. It is known by this very object: an equal one is another reward.
using SharedReward = std::shared_ptr<const Reward>;

// Data that travels with a reward, and comes back to the code that gave it.
struct RewardTaskContext {
  using Type = RewardTaskType;
  Type type = Type::None;
  std::any data;  // set by the giver for the windows: a quest's ident as a std::string
  RewardHandleContext handleContext = RewardHandleContext::None;
  bool handleRewardsByMyself = false;  // the windows only show the reward
};

// Sent to the queue of reward windows, which answers each exactly once with the same reward and context: when
// its window has closed, or a frame later if it needs none.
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
