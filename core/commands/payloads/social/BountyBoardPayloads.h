#pragma once

#include <optional>
#include <string>
#include <vector>

#include "core/commands/Command.h"
#include "core/commands/payloads/quests/QuestObjective.h"
#include "core/commands/payloads/social/GuildEnums.h"
#include "game/data/Reward.h"

// The board with a guild's tasks. Their points lead to milestones with rewards. The requests go to
// BackName::Clan.
namespace payloads {

void RegisterBountyBoardPayloads(CommandList& list);

struct RKBountyTask {
  struct ClientData {
    std::string main_icon, secondary_icon, character_dialog;
    FIELDS(main_icon, secondary_icon, character_dialog)
  };

  ClientData client_data;
  OrderedMap<std::string, std::vector<std::string>> filters;
  BountyType task_type = BountyType::unknown;
  std::optional<QuestObjective> objective;  // a task without an objective isn't shown
  int64_t assigned = 0;                     // the member who has taken the task; 0: nobody
  std::vector<Reward> rewards;
  BountyTaskDifficulty difficulty = BountyTaskDifficulty::easy;
  int32_t milestone_points = 0;
  std::string quest_id;  // the quest that a member gets when he takes this task
  double duration = 0;
  double end_time = 0;  // 0: the task doesn't end
  FIELDS(client_data, filters, task_type, objective, assigned, rewards, difficulty, milestone_points,
         quest_id, duration, end_time)
};
struct RKBountyBoardMilestone {
  std::vector<Reward> rewards;
  OrderedMap<int64_t, uint32_t> history;  // each member's points
  std::vector<Reward> stash;              // rewards that the player hasn't collected yet
  int32_t goal = 0, progress = 0;
  uint32_t id = 0;
  FIELDS(rewards, history, stash, goal, progress, id)
};

struct RKGetBountyBoardCommand : Command<"xserver.guild_get_bounty_board"> {};
struct RKSyncBountyBoardCommand : Command<"xclient.guild_bounty_board"> {
  double refresh_time = 0;                                 // when the board gets new tasks
  std::optional<OrderedMap<uint32_t, RKBountyTask>> data;  // by id
  std::optional<RKBountyBoardMilestone> milestone;
  FIELDS(refresh_time, data, milestone)
};
struct RKAcceptBountyTaskCommand : Command<"xserver.guild_accept_bounty_task"> {
  uint32_t task_id = 0;
  FIELDS(task_id)
};
// The tasks that have changed.
struct RKUpdateBountyBoardTaskCommand : Command<"xclient.guild_bounty_task"> {
  OrderedMap<uint32_t, std::optional<RKBountyTask>> data;  // none: the task is cancelled
  FIELDS(data)
};

struct RKSyncBountyBoardMilestoneCommand : Command<"xclient.guild_bounty_milestone"> {
  std::optional<RKBountyBoardMilestone> milestone;
  FIELDS(milestone)
};
struct RKClaimMilestoneRewards : Command<"xserver.guild_bounty_board_milestone_claim"> {};
struct RKMilestoneRewardsClaimed : Command<"xclient.guild_bounty_board_milestone_claimed"> {
  std::vector<Reward> reward;
  FIELDS(reward)
};

// This request goes to BackName::Game, not to BackName::Clan like all others in this file.
struct RK_DEV_BountyBoardQuestsComplete : Command<"xserver.dev_bb_quests_complete"> {};
struct RK_DEV_RebuildBountyBoard : Command<"xserver.dev_rebuild_bb"> {};

}  // namespace payloads
