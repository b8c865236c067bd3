#pragma once

#include <vector>

#include "core/events/TavrekEventWrapper.h"
#include "game/guild/bounty/GuildBountyTask.h"

namespace guild {

// The guild's board of tasks. A member can have one task at a time. When he accepts a task, the server gives
// him a quest for it. Finished tasks give points for the guild's milestone.
class IGuildBountyBoardManager {
 public:
  virtual ~IGuildBountyBoardManager() = default;

  TavrekEventWrapper<bool> onBoardUpdated;                 // the argument has no meaning
  TavrekEventWrapper<const BountyTaskPtr&> onTaskUpdated;  // the task may have left the board
  TavrekEventWrapper<const std::vector<Reward>&> onRewardClaimed;
  TavrekEventWrapper<const RKBountyBoardMilestone*> onMilestoneUpdated;  // null if there is no milestone

  // The list may contain tasks whose time is over: check GuildBountyTask::IsAlive.
  virtual const std::vector<BountyTaskPtr>& GetTasks() const = 0;
  virtual BountyTaskPtr GetTask(uint32_t taskId) const = 0;  // null if it isn't on the board
  // Null if there is none. Valid until the next update.
  virtual const RKBountyBoardMilestone* milestone() const = 0;
  virtual const std::vector<Reward>& pendingRewards() const = 0;

  virtual void RequestBountyBoard() = 0;
  virtual void AcceptBountyTask(uint32_t taskId) = 0;
  virtual void ClaimMilestoneRewards() = 0;
  virtual void MarkAllCurrentTasksAsViewed() = 0;
};

}  // namespace guild
