#include "core/commands/payloads/quests/BattlePassPayloads.h"
#include "demo/rules/Messages.h"
#include "demo/rules/Player.h"
#include "demo/rules/Rewards.h"
#include "demo/rules/Rules.h"
#include "libs/base/Text.h"

// A battle pass lasts some days, and each day has its own quests. The fake servers begin passes and days, and
// send the quests. The client reports coins and claimed rewards.
namespace demo {
namespace {

using namespace payloads;
using Day = RKBattlePass::RKBattlePassDay;
using Quests = OrderedMap<std::string, QuestData>;

constexpr const char *Passes = "xclient.sync.battle_pass", *RunningQuests = "xclient.sync.quests";

RKBattlePass NewPass(RuleContext& context, uint32_t id, double lastStarted) {
  const Json plan = PayByLevel(context, context.Data("battlePass"));
  RKBattlePass pass{.linked_offers = FromJson<OrderedMap<std::string, int32_t>>(plan["linked_offers"]),
                    .duration = int32_t(plan["days"].items().size()) + 1,
                    .id = id,
                    .started_at = BeginOfDay(context.now(), lastStarted, plan["daySeconds"].AsReal()),
                    .final_rewards = FromJson<RKFinalReaward>(plan["final"]),
                    .status = RKBattlePassStatus::pending};
  for (int32_t number = 1; number <= pass.duration; ++number) {
    Day day;
    if (number < pass.duration) {
      day = FromJson<Day>(plan["days"][number - 1]);
      day.goal = int32_t(plan["tasksPerDay"].AsWhole() * plan["pointsPerTask"].AsWhole());
    }
    day.started_at = pass.started_at + (number - 1) * plan["daySeconds"].AsReal();
    day.finished_at = day.started_at + plan["daySeconds"].AsReal();
    pass.days.Set(std::to_string(number), std::move(day));
  }
  return pass;
}

// Begins a day of the pass, and returns its quests. The last day is complete at once: its only quest counts
// the days of the pass.
Quests BeginDay(RuleContext& context, RKBattlePass& pass, int32_t number) {
  const Json& plan = context.Data("battlePass");
  pass.current_day = number;
  Day& day = pass.days.At(std::to_string(number));
  day.is_complete = number == pass.duration;

  Quests quests;
  auto add = [&](std::string_view name, QuestObjective objective) -> QuestData& {
    std::string ident = day.quests.emplace_back(Format("pass_day{0}_{1}", number, name));
    return quests[ident] = {.ident = ident,
                            .activate_time = context.now(),
                            .type = QuestData::Type::battle_pass,
                            .objectives = {std::move(objective)}};
  };
  QuestObjective points{
      .local = true, .type = QuestObjective::Type::collect_battle_pass_point, .goal = day.goal};
  QuestObjective days{.type = QuestObjective::Type::collect_battle_pass_day, .goal = pass.duration};
  add("main", day.is_complete ? days : points).client.sidebar_show = true;

  const Json::Array& tasks = plan["tasks"].items();
  int64_t count = day.is_complete ? 0 : plan["tasksPerDay"].AsWhole();
  for (int64_t i = 0; i < count; ++i) {
    const Json& planned = tasks[((number - 1) * count + i) % tasks.size()];
    QuestData& task = add(Format("task{0}", i + 1), FromJson<QuestObjective>(planned));
    task.client.icon = planned["icon"].AsText();
    task.rewards = {
        {.type = RewardType::battle_pass_point, .count = int32_t(plan["pointsPerTask"].AsWhole())}};
    task.client.autocomplete = true;
    day.quests_meta.Set(task.ident, {task.ident, task.client, task.objectives});
  }
  return quests;
}

// Returns the first pass and its quests; nullopt if the player has had one, or if his level is too low.
std::optional<std::pair<RKSyncBattlePassCommand, Quests>> TakeFirstPass(RuleContext& context) {
  if (context.Notes("battlePass")["isGiven"].AsBool(true) ||
      context.levelOfPlayer() < context.Data("battlePass")["fromLevel"].AsWhole())
    return std::nullopt;
  context.Notes("battlePass").Member("isGiven") = true;
  RKBattlePass pass = NewPass(context, 1, 0);
  pass.status = RKBattlePassStatus::active;
  Quests quests = BeginDay(context, pass, 1);
  return std::pair(RKSyncBattlePassCommand{.data = {{"1", pass}}}, quests);
}

// Adds the first pass to the first sync of a new shop. If it isn't due yet, GiveFirstPass sends it later.
void Start(RuleContext& context) {
  const Json kept = context.Kept(Passes);
  if (kept.isNull()) return;
  bool isNew = context.Notes("battlePass").isNull();
  context.Notes("battlePass").Member("isGiven") = !kept["data"].members().empty();
  for (const char* note : {"lastTurn", "sent"}) context.Notes("battlePass").Member(note) = nullptr;
  if (auto first = isNew ? TakeFirstPass(context) : std::nullopt) {
    context.Change(Passes) = ToJsonValue(first->first);
    for (const auto& [ident, quest] : first->second)
      context.Change(RunningQuests).Member("quests").Member(ident) = ToJsonValue(quest);
  }
}

void GiveFirstPass(RuleContext& context) {
  if (auto first = TakeFirstPass(context)) {
    Say(context, RKGameActivateQuest{.quests = first->second});
    Say(context, first->first);
  }
}

// Replaces the quests of the day before by those of `today`. The new quests are noted, because the client's
// next report may still contain the old ones.
void TurnTo(RuleContext& context, RKBattlePass pass, int32_t today) {
  const Json sent = context.Notes("battlePass")["sent"]["quests"];
  const auto& reported = pass.days.At(std::to_string(pass.current_day)).quests;
  for (const std::string& quest : sent.isNull() ? reported : FromJson<std::vector<std::string>>(sent)) {
    Say(context, RKGameRemoveQuests{.data = {quest}});
    // Without this, the quest would count as unreadable if the client's first report lacks it (see Unread).
    if (!context.Kept(RunningQuests)["quests"][quest].isNull())
      context.Change(RunningQuests).Member("quests").membersToChange().Remove(quest);
  }
  if (today > pass.duration) {
    pass = NewPass(context, pass.id + 1, pass.started_at);
    today = 1;
    Say(context, RKSyncBattlePassCommand{.data = {{std::to_string(pass.id), pass}}});
  }
  Say(context, RKGameActivateQuest{.quests = BeginDay(context, pass, today)});
  const Day& day = pass.days.At(std::to_string(today));
  Say(context, RKBattlePassNewDay{.data = day, .value = today, .battle_pass_id = pass.id});
  context.Notes("battlePass").Member("sent") =
      Json::Object{{"pass", std::to_string(pass.id)}, {"quests", ToJsonValue(day)["quests"]}};
}

// Begins the next day of the pass if it is time for it. If the player was away for several days, skips these
// days. After the last day, a new pass begins.
void TryNewDay(RuleContext& context) {
  const Json kept = context.Kept(Passes)["data"][std::to_string(context.args()["ident"].AsWhole())];
  if (kept.isNull()) return;
  auto pass = FromJson<RKBattlePass>(kept);
  int32_t today =
      int32_t((context.now() - pass.started_at) / context.Data("battlePass")["daySeconds"].AsReal()) + 1;
  if (today <= pass.current_day) return;
  // The client may ask again before it has reported the new day.
  const Json turning = Json::Array{pass.id, today};
  if (std::exchange(context.Notes("battlePass").Member("lastTurn"), turning) != turning)
    TurnTo(context, pass, today);
}

// Begins the next day, or the next pass if this was the last day or if `toNewPass` is true.
void SkipForDeveloper(RuleContext& context, bool toNewPass) {
  const Json kept = context.Kept(Passes)["data"];
  if (kept.members().empty()) return;
  auto pass = FromJson<RKBattlePass>(kept.members().back().value);
  TurnTo(context, pass, (toNewPass ? pass.duration : pass.current_day) + 1);
}

}  // namespace

void RegisterBattlePassRules(Rules& rules) {
  rules.OnStart(Start);
  rules.OnReport(GiveFirstPass);
  rules.On("xserver.battle_pass_try_new_day", TryNewDay);
  rules.On("xserver.dev_battle_pass_next_day",
           [](RuleContext& context) { SkipForDeveloper(context, false); });
  rules.On("xserver.dev_battle_pass_reset", [](RuleContext& context) { SkipForDeveloper(context, true); });
  rules.On("xserver.battle_pass_claim_final", [](RuleContext&) {});  // the client reports the result
}

}  // namespace demo
