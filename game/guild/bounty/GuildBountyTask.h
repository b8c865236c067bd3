#pragma once

#include <memory>

#include "core/commands/payloads/social/BountyBoardPayloads.h"

namespace guild {

ENUM(BountyTaskState, int32_t, InProgress = 0, FreeTask)

// A task on the guild's board. The server's updates change the same object.
class GuildBountyTask {
 public:
  static constexpr int32_t MAX_MILESTONE_POINTS = 3;
  GuildBountyTask(uint32_t taskId, RKBountyTask data) : _id(taskId), _data(std::move(data)) {}

  uint32_t id() const { return _id; }
  BountyTaskState state() const {
    return userId() == 0 ? BountyTaskState::FreeTask : BountyTaskState::InProgress;
  }
  bool completedByPlayer() const { return _completedByPlayer; }
  // Whether the task is still shown. One that the player has taken stays until the server cancels it.
  bool IsAlive(double serverTime, int64_t playerId) const;

  const RKBountyTask::ClientData& clientData() const { return _data.client_data; }
  BountyTaskDifficulty difficulty() const { return _data.difficulty; }
  BountyType bountyTaskType() const { return _data.task_type; }
  const QuestObjective& bountyQuestObjective() const;  // an empty objective if the task has none
  int32_t milestonePoints() const { return _data.milestone_points; }
  int64_t userId() const { return _data.assigned; }
  const std::string& questId() const { return _data.quest_id; }
  double endTime() const { return _data.end_time; }  // 0: no end
  double startDuration() const { return _data.duration; }
  const OrderedMap<std::string, std::vector<std::string>>& filters() const { return _data.filters; }
  // The first reward, which windows show, or null.
  const Reward* GetReward() const { return _data.rewards.empty() ? nullptr : &_data.rewards.front(); }
  int32_t guildCoins() const;

  void UpdateData(RKBountyTask data) { _data = std::move(data); }
  void Cancel() { _isCanceled = true; }
  void MarkCompleted() { _completedByPlayer = true; }

 private:
  uint32_t _id;
  RKBountyTask _data;
  bool _isCanceled = false, _completedByPlayer = false;
};

using BountyTaskPtr = std::shared_ptr<GuildBountyTask>;

}  // namespace guild
