/*
 * Answers the client's commands for the wagon minigame out of one WagonNotes record kept under
 * "wagon". Offer announces the wagon, Begin opens the visit, Prepare picks a level and a key,
 * SendRound and Run start a round, Finish closes the round and End the visit. The handlers work on
 * copies of the notes, so a change lasts only once Note has written it back. SendRound and
 * SendCustomer read the level that Prepare has chosen, so Prepare has to come first.
 */
#include "core/commands/payloads/games/WagonPayloads.h"
#include "demo/rules/Messages.h"
#include "demo/rules/Rewards.h"
#include "demo/rules/Sieges.h"
#include "engine/device/FileRoot.h"

// The food wagon comes from time to time, and stays until the player has finished a round or a siege is due.
// The fake servers note the state of its visit (the event), because the client doesn't report it.
namespace demo {
namespace {

using namespace payloads;

struct WagonNotes {
  std::optional<RKSyncWagonGameCommand> event;  // empty while the wagon is away
  std::string level;                            // the level that the player plays
  // Counts the visits closed by End, and so picks the next level. A visit that SendWagonAway cuts
  // short isn't counted.
  int32_t played = 0;
  // The wagon isn't offered before this time. End and LeaveIfSiegeWaits set it to the current time
  // plus `pauseSeconds`.
  double nextAt = 0;
  double roundAt = 0;    // when a round of the minigame was last sent, begun or extended
  bool offered = false;  // whether the client was told that the wagon can come
  FIELDS(event, level, played, nextAt, roundAt, offered)
};

const Json& Plan(RuleContext& context) { return context.Data("wagon"); }

WagonNotes NotesOf(RuleContext& context) { return FromKept<WagonNotes>("wagon", context.Notes("wagon")); }

void Note(RuleContext& context, const WagonNotes& notes) { context.Notes("wagon") = ToJsonValue(notes); }

// Returns a rule that runs only while the food wagon is in town, and saves its changes.
Rules::Rule InEvent(std::function<void(RuleContext&, WagonNotes&)> rule) {
  // The rule gets a copy that is written back after it returns. So it mustn't store the notes by
  // itself, through Note or SendWagonAway: this write would undo that.
  return [rule](RuleContext& context) {
    WagonNotes notes = NotesOf(context);
    if (!notes.event) return;
    rule(context, notes);
    Note(context, notes);
  };
}

void Resume(RuleContext& context) {
  WagonNotes notes = NotesOf(context);
  if (notes.event) Say(context, *notes.event);
  // The flag is cleared at the start, so that Offer announces a waiting wagon once more. The notes
  // are written only if the flag was set.
  if (std::exchange(notes.offered, false)) Note(context, notes);
}

// Makes room for a siege once the visit has lasted at least `pauseSeconds`. With a start at 1000
// and a pause of 600, nothing happens before 1600. If SendWagonAway refuses because of a round,
// the next report tries again.
void LeaveIfSiegeWaits(RuleContext& context) {
  const double pause = Plan(context)["pauseSeconds"].AsReal();
  WagonNotes notes = NotesOf(context);
  if (!notes.event || !IsSiegeAhead(context) || context.now() < notes.event->started_at + pause) return;
  if (!SendWagonAway(context)) return;
  // SendWagonAway has stored its own copy. Saving the older one from above would bring the event
  // back.
  notes = NotesOf(context);
  notes.nextAt = context.now() + pause;
  Note(context, notes);
}

void Offer(RuleContext& context) {
  if (context.Kept("xclient.sync.player").isNull()) return;  // the data has no player
  if (!context.Data("wagonComes").AsBool() || context.levelOfPlayer() < Plan(context)["fromLevel"].AsWhole())
    return;
  if (IsSiegesTurn(context)) return;
  LeaveIfSiegeWaits(context);
  // Read only now, because LeaveIfSiegeWaits may just have ended the visit and moved `nextAt`.
  WagonNotes notes = NotesOf(context);
  // The exchange comes last in the condition, so the flag is set only when nothing else stands in
  // the way. Later reports find it set and don't repeat the message.
  if (notes.event || context.now() < notes.nextAt || std::exchange(notes.offered, true)) return;
  Note(context, notes);
  Say(context, RKWagonAvailableCommand());
}

void Begin(RuleContext& context) {
  WagonNotes notes = NotesOf(context);
  // A second start during a visit changes nothing, and keeps the running round's key and status.
  if (notes.event) return;
  notes.event = FromJson<RKSyncWagonGameCommand>(KeepWorth(context, context.Fill(Plan(context)["event"])));
  Note(context, notes);
  Say(context, *notes.event);
}

void End(RuleContext& context, WagonNotes& notes) {
  // Everything that isn't named falls back to its default: the event is gone, and `offered` is
  // false, so the next visit can be announced. At time 5000 with a pause of 600, `nextAt` becomes
  // 5600.
  notes = {.played = notes.played + 1, .nextAt = context.now() + Plan(context)["pauseSeconds"].AsReal()};
  Say(context, RKWagonGameDestroyCommand());
}

void SayUpdate(RuleContext& context, const RKSyncWagonGameCommand& event) {
  Say(context, RKWagonGameUpdateCommand{.instance_key = event.instance_key,
                                        .instance_status = event.instance_status,
                                        .extra_time = event.extra_time});
}

// ---- rounds of the minigame

void Prepare(RuleContext& context, WagonNotes& notes) {
  const Json::Array& order = Plan(context)["order"].items();
  const Json& wish = context.args()["level"];
  // Without a wish, the levels follow `order`, and the last one repeats: with three levels and
  // `played` at 5, the index is 2. The list needs at least one entry for this.
  notes.level = (wish.isNull() ? order[std::min<size_t>(notes.played, order.size() - 1)] : wish).AsText();
  notes.event->instance_key = "wagon_" + std::to_string(context.NewId());
  notes.event->instance_status = WagonInstanceStatus::pending;
  Say(context, RKWagonGameInitInstanceCommand{.instance_key = notes.event->instance_key,
                                              .difficulty_stage = "normal"});
}

// Returns the kitchen of a level. Its geometry file lists the places for dispensers and workbenches, and
// `level` says what stands there.
WagonLevelConfig LevelData(const Json& level) {
  // The file's name is also the key of its only part that is used here.
  std::string geometry(level["geometry"].AsText());
  auto data = FromJson<WagonLevelConfig>(
      Json::Parse(FileRoot("demo/wagon").Read(geometry + ".json").value())[geometry]);
  for (std::vector<WagonEntityConfig>* pieces : {&data.dispensers, &data.workbenches}) {
    // Places without furniture are dropped first, because the next loop overwrites the place's
    // name, which is the key for this lookup, with the name of the furniture.
    std::erase_if(*pieces,
                  [&](const WagonEntityConfig& piece) { return level["furniture"][piece.ident].isNull(); });
    for (WagonEntityConfig& piece : *pieces) piece.ident = level["furniture"][piece.ident].AsText();
  }
  data.gameplay.score_range = FromJson<std::vector<int32_t>>(level["score_range"]);
  data.is_tutorial = level["is_tutorial"].AsBool();
  return data;
}

// Sends a round to the client. An interrupted one begins again, with the extra time that the player has
// bought.
void SendRound(RuleContext& context, WagonNotes& notes) {
  const Json& level = Plan(context)["levels"][notes.level];
  WagonSessionConfig round{.id = uint32_t(context.NewId()),
                           .level = notes.level,
                           .spawn_tick = float(level["spawn_tick"].AsReal()),
                           .key = notes.event->instance_key,
                           .config = FromJson<WagonSessionConfig::Config>(Plan(context)["config"]),
                           .level_data = LevelData(level)};
  // The settings in `config` are shared by the levels, and only the duration is the level's own.
  // With 120, two extensions and a value of 30, the round lasts 180.
  round.config.duration = float(level["duration"].AsReal());
  round.duration =
      round.config.duration + float(notes.event->extra_time_current_match * notes.event->extra_time.value);
  Say(context, round);
  notes.roundAt = context.now();
}

void Run(RuleContext& context, WagonNotes& notes) {
  // Counts the time limit in SendWagonAway from the real beginning of the round, not from when it
  // was sent.
  notes.roundAt = context.now();
  notes.event->instance_status = WagonInstanceStatus::battle;
  SayUpdate(context, *notes.event);
}

// Registered without InEvent, since it changes nothing in the notes. It therefore checks for the
// event itself.
void SendCustomer(RuleContext& context) {
  WagonNotes notes = NotesOf(context);
  if (!notes.event || !context.Data("customersCome").AsBool()) return;
  context.Say("xclient.spawn_customer", context.Fill(Plan(context)["levels"][notes.level]["customer"]));
}

void AddTime(RuleContext& context, WagonNotes& notes) {
  notes.roundAt = context.now();
  ++notes.event->extra_time.current;
  // This counter lengthens a round that is sent again, and Finish clears it. `extra_time.current`
  // above isn't cleared there.
  ++notes.event->extra_time_current_match;
  SayUpdate(context, *notes.event);
}

void Finish(RuleContext& context, WagonNotes& notes) {
  RKSyncWagonGameCommand& event = *notes.event;
  event.current_stars = int32_t(context.args()["stars"].AsWhole());
  event.instance_status = WagonInstanceStatus::complete;
  // The next round begins with its plain duration. The event itself stays until End or
  // SendWagonAway removes it.
  event.extra_time_current_match = 0;
  Say(context, RKWagonGameFinishInstanceCommand{.current_stars = event.current_stars,
                                                .instance_key = event.instance_key,
                                                .instance_status = event.instance_status});
}

void RegisterLevels(RuleContext& context) {
  Say(context,
      RK_Dev_WagonGameLevelListCommand{.data = FromJson<std::vector<std::string>>(Plan(context)["order"])});
}

}  // namespace

bool SendWagonAway(RuleContext& context) {
  // A round counts as over when this time has passed since `roundAt`. With `roundAt` at 1000, the
  // wagon can't be sent away before 1300, and each extension starts the count anew.
  constexpr double MaxRoundTime = 300;
  WagonNotes notes = NotesOf(context);
  if (notes.event && context.now() < notes.roundAt + MaxRoundTime) return false;
  // Without a wagon there is nothing to tell the client, but the result is still true. `nextAt` is
  // left to the caller.
  if (std::exchange(notes.event, std::nullopt)) Say(context, RKWagonGameDestroyCommand());
  notes.offered = false;
  Note(context, notes);
  return true;
}

void RegisterWagonRules(Rules& rules) {
  rules.OnStart(Resume);
  rules.OnReport(Offer);
  rules.On("xserver.wagon_game_try_start_event", [](RuleContext& context) {
    if (!IsSiegesTurn(context)) Begin(context);
  });
  rules.On("xserver.prepare_wagon_game_instance", InEvent(Prepare));
  rules.On("xserver.init_game", InEvent(SendRound));
  rules.On("xserver.run_game", InEvent(Run));
  rules.On("xserver.tick_spawn", SendCustomer);
  rules.On("xserver.try_extra_time_wagon_game", InEvent(AddTime));
  rules.On("xserver.finish_game", InEvent(Finish));
  rules.On("xserver.wagon_game_instance_finalize", InEvent(End));

  rules.On("xserver.dev_wagon_gel_all_level", RegisterLevels);
  // Skips the question of whose turn it is, unlike the player's command above.
  rules.On("xserver.dev_wagon_game_test_event", Begin);
  rules.On("xserver.dev_prepare_wagon_game_instance", InEvent(Prepare));
  rules.On("xserver.dev_wagon_game_finish_instance", InEvent(Finish));
}

}  // namespace demo
