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

// Data that travels with a reward, and comes back to the code that gave it.
struct RewardTaskContext {
  using Type = RewardTaskType;
  Type type = Type::None;
  std::any data;  // additional data for the windows, for example a quest's ident as a std::string
  RewardHandleContext handleContext = RewardHandleContext::None;
  bool handleRewardsByMyself = false;  // the caller gives the reward, the windows only show it
};

// Sent to the queue of reward windows. The queue answers with a CommonRewardHandledCommand, which has the
// same reward and context: when the window has closed, or a frame later if the reward needs no window.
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
