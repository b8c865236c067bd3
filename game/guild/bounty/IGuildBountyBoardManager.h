#pragma once

#include <vector>

#include "core/events/TavrekEventWrapper.h"
#include "game/guild/bounty/GuildBountyTask.h"

namespace guild {

// The guild's board of tasks. A member takes one task at a time, which becomes one of his quests. Finished
// tasks give points for the guild's milestone. A task is taken when the server has agreed.
class IGuildBountyBoardManager {
 public:
  virtual ~IGuildBountyBoardManager() = default;

  TavrekEventWrapper<bool> onBoardUpdated;                 // the argument is always true
  TavrekEventWrapper<const BountyTaskPtr&> onTaskUpdated;  // the task may have left the board
  TavrekEventWrapper<const std::vector<Reward>&> onRewardClaimed;
  TavrekEventWrapper<const RKBountyBoardMilestone*> onMilestoneUpdated;  // null without a milestone

  // The list may contain tasks whose time is over: check GuildBountyTask::IsAlive.
  virtual const std::vector<BountyTaskPtr>& GetTasks() const = 0;
  virtual BountyTaskPtr GetTask(uint32_t taskId) const = 0;     // or null
  virtual const RKBountyBoardMilestone* milestone() const = 0;  // or null; valid until the next update
  virtual const std::vector<Reward>& pendingRewards() const = 0;

  virtual void RequestBountyBoard() = 0;
  virtual void AcceptBountyTask(uint32_t taskId) = 0;
  virtual void ClaimMilestoneRewards() = 0;
  virtual void MarkAllCurrentTasksAsViewed() = 0;
};

}  // namespace guild
