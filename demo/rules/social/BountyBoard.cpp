/*
 * Answers the client's requests about the bounty board and keeps all its state in one Board in the
 * notes. SendBountyBoard lets Refresh renew a board that is due, then sends it. Accept ties a task
 * to a quest by the quest's ident, and EndQuest finds the task by that ident when the quest is
 * completed or cancelled. Points of the player and of other members meet in AddPoints, which fills
 * the stash that Claim empties.
 */
#include <algorithm>

#include "core/commands/payloads/quests/QuestPayloads.h"
#include "core/commands/payloads/social/BountyBoardPayloads.h"
#include "demo/rules/Player.h"
#include "demo/rules/social/Guilds.h"
#include "libs/base/Text.h"

// The guild's bounty board takes its tasks from the files in a fixed order. A task that the player takes
// becomes a quest. The other members complete theirs when the board is renewed.
namespace demo {
namespace {

struct Board {
  static constexpr char Feature[] = "bountyBoard";
  OrderedMap<uint32_t, RKBountyTask> tasks;
  // A goal of 0 means that the milestone hasn't been read from the settings yet.
  RKBountyBoardMilestone milestone;
  double refreshTime = 0;
  // Isn't reset when the player changes guilds, so task numbers don't repeat. It also selects the
  // next kind of task.
  uint32_t made = 0;
  bool isSent = false;  // whether the board was sent in this session
  FIELDS(tasks, milestone, refreshTime, made, isSent)
};

const Json& Settings(RuleContext& context) { return context.Data("bountyBoard"); }

// Reaching the goal copies the rewards to the stash and starts again at 0. Points beyond the goal
// are dropped: with a goal of 10 and progress of 9, a task for 3 points leaves 0, not 2.
void AddPoints(RuleContext& context, RKBountyBoardMilestone& milestone, int64_t member, int32_t points) {
  milestone.history[member] += uint32_t(points);
  milestone.progress += points;
  if (milestone.progress < milestone.goal) return;
  milestone.stash.insert(milestone.stash.end(), milestone.rewards.begin(), milestone.rewards.end());
  milestone.progress = 0;
  milestone.history.Clear();
  Post(context, 'l', member, Format("milestone|{0}", milestone.id++));
}

void Refresh(RuleContext& context, Board& board) {
  const std::vector<int64_t> mates = Mates(context);
  // Happens once, for the first board: up to three other members start with 3, 2 and 1 points.
  if (board.milestone.goal == 0) {
    board.milestone = FromJson<RKBountyBoardMilestone>(Settings(context)["milestone"]);
    for (size_t i = 0; i < std::min<size_t>(mates.size(), 3); ++i)
      AddPoints(context, board.milestone, mates[i], 3 - int32_t(i));
  }
  // The player's own task stays, even past its end time. Tasks taken by others earn their points
  // now, and free ones are dropped.
  board.tasks.RemoveIf([&](const auto& entry) {
    const RKBountyTask& task = entry.value;
    if (task.assigned == PlayerId(context)) return false;
    if (task.assigned != 0) AddPoints(context, board.milestone, task.assigned, task.milestone_points);
    return true;
  });

  board.refreshTime = context.now() + Settings(context)["refreshEvery"].AsReal();
  const Json::Array& kinds = Settings(context)["tasks"].items();
  // `left` is already lowered inside the loop, so the last task sees 0 and goes to another member.
  // With atOnce = 4, three tasks are free and the fourth is taken. A task the player kept comes on
  // top of these.
  for (int64_t left = Settings(context)["atOnce"].AsWhole(); left-- > 0;) {
    auto task = FromJson<RKBountyTask>(kinds[board.made % kinds.size()]);
    if (left == 0 && !mates.empty()) {
      task.assigned = mates[board.made % mates.size()];
      task.end_time = context.now() + task.duration;
    }
    // The kind was chosen before the counter rises: with 5 kinds, tasks 1 and 6 both come from
    // kinds[0].
    board.tasks.Set(++board.made, task);
  }
}

// The player can hold one task at a time. Its time starts to run when he takes it, not when the
// board is renewed.
void Accept(RuleContext& context) {
  EditableNotes<Board> board(context);
  const auto id = uint32_t(context.args()["task_id"].AsWhole());
  RKBountyTask* task = board->tasks.Find(id);
  auto isHis = [&](const auto& entry) { return entry.value.assigned == PlayerId(context); };
  if (!task || task->assigned != 0 || std::ranges::any_of(board->tasks, isHis))
    return context.Refuse("The task isn't free");
  task->assigned = PlayerId(context);
  task->end_time = context.now() + task->duration;
  task->quest_id = Format("bounty_{0}", id);

  QuestData quest{.ident = task->quest_id,
                  .bounty_board_task_id = id,
                  .activate_time = context.now(),
                  .end_time = task->end_time,
                  .type = QuestData::Type::bounty_board,
                  .objectives = {*task->objective},
                  .rewards = task->rewards,
                  .cancelable = true,
                  .client = {.sidebar_show = true}};
  quest.client.bounty_quest_data = {task->client_data.main_icon, task->milestone_points};
  Say(context, RKGameActivateQuest{.quests = {{quest.ident, quest}}});
  Say(context, RKUpdateBountyBoardTaskCommand{.data = {{id, *task}}});
}

// Quests from elsewhere arrive here too, hence the test of the prefix that Accept writes. A
// cancelled task leaves the board without earning points.
void EndQuest(RuleContext& context, bool isCompleted) {
  const std::string ident = context.args()["quest_id"].AsText();
  if (!ident.starts_with("bounty_")) return;
  EditableNotes<Board> board(context);
  board->tasks.RemoveIf([&](const auto& entry) {
    if (entry.value.quest_id != ident) return false;
    if (board->isSent) Say(context, RKUpdateBountyBoardTaskCommand{.data = {{entry.key, std::nullopt}}});
    if (!isCompleted) return true;
    CountDeed(context, "bb_tasks");
    AddPoints(context, board->milestone, PlayerId(context), entry.value.milestone_points);
    Say(context, RKSyncBountyBoardMilestoneCommand{.milestone = board->milestone});
    return true;
  });
}

void Claim(RuleContext& context) {
  EditableNotes<Board> board(context);
  if (board->milestone.stash.empty()) return context.Refuse("There is nothing to claim");
  // std::exchange empties the stash before the milestone is sent, so rewards are given once and
  // the client sees what is left.
  Say(context, RKMilestoneRewardsClaimed{.reward = std::exchange(board->milestone.stash, {})});
  Say(context, RKSyncBountyBoardMilestoneCommand{.milestone = board->milestone});
}

}  // namespace

void SendBountyBoard(RuleContext& context) {
  if (!OwnGuild(context)) return;
  EditableNotes<Board> board(context);
  // Accepts requests a second early, because the client's clock may be ahead.
  if (context.now() + 1 >= board->refreshTime) Refresh(context, *board);
  board->isSent = true;
  Say(context, RKSyncBountyBoardCommand{
                   .refresh_time = board->refreshTime, .data = board->tasks, .milestone = board->milestone});
}

// When the player leaves his guild, the board keeps only the tasks that nobody has taken. His next guild's
// board begins with them.
void LeaveBountyBoard(RuleContext& context) {
  EditableNotes<Board> board(context);
  board->tasks.RemoveIf([&](const auto& entry) {
    const RKBountyTask& task = entry.value;
    if (task.assigned == PlayerId(context)) Say(context, RKGameRemoveQuests{.data = {task.quest_id}});
    return task.assigned != 0;
  });
  // A board that was never filled keeps its goal of 0, so that Refresh still sets up the
  // milestone. Otherwise progress and unclaimed rewards end here, while the refresh time stays.
  if (board->refreshTime > 0)
    board->milestone = FromJson<RKBountyBoardMilestone>(Settings(context)["milestone"]);
}

void RegisterGuildBountyRules(Rules& rules) {
  rules.OnStart([](RuleContext& context) { EditableNotes<Board>(context)->isSent = false; });
  rules.On("xserver.guild_get_bounty_board", SendBountyBoard);
  rules.On("xserver.dev_rebuild_bb", [](RuleContext& context) {
    // The temporary edit ends with this statement, before SendBountyBoard opens the same notes.
    EditableNotes<Board> { context } -> refreshTime = 0;
    SendBountyBoard(context);
  });
  rules.On("xserver.guild_accept_bounty_task", Accept);
  rules.On("xserver.guild_bounty_board_milestone_claim", Claim);
  rules.On("xserver.quest_complete", [](RuleContext& context) { EndQuest(context, true); });
  rules.On("xserver.quest_cancel", [](RuleContext& context) { EndQuest(context, false); });
}

}  // namespace demo
