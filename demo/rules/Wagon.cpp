#include "core/commands/payloads/games/WagonPayloads.h"
#include "demo/rules/Messages.h"
#include "demo/rules/Rewards.h"
#include "demo/rules/Sieges.h"
#include "engine/device/FileRoot.h"

// The wagon comes now and then, and stays until one round has been played to its end. The town keeps the
// event in its notes, because the client reports nothing of it.
namespace demo {
namespace {

using namespace payloads;

struct WagonNotes {
  std::optional<RKSyncWagonGameCommand> event;
  std::string level;  // of the event's instance
  int32_t played = 0;
  double nextAt = 0;
  double roundAt = 0;    // when the last round was sent or begun, or got more time
  bool offered = false;  // in this session
  FIELDS(event, level, played, nextAt, roundAt, offered)
};

const Json& Plan(Turn& turn) { return turn.Data("wagon"); }

WagonNotes NotesOf(Turn& turn) { return FromKept<WagonNotes>("wagon", turn.Notes("wagon")); }

void Note(Turn& turn, const WagonNotes& notes) { turn.Notes("wagon") = ToJsonValue(notes); }

// Makes a rule that is only applied during an event, and saves what it changes.
Rules::Rule InEvent(std::function<void(Turn&, WagonNotes&)> rule) {
  return [rule](Turn& turn) {
    WagonNotes notes = NotesOf(turn);
    if (!notes.event) return;
    rule(turn, notes);
    Note(turn, notes);
  };
}

// ---- the event

void Resume(Turn& turn) {
  WagonNotes notes = NotesOf(turn);
  if (notes.event) Say(turn, *notes.event);
  if (std::exchange(notes.offered, false)) Note(turn, notes);
}

void LeaveIfSiegeWaits(Turn& turn) {
  const double pause = Plan(turn)["pauseSeconds"].AsReal();
  WagonNotes notes = NotesOf(turn);
  if (!notes.event || !IsSiegeAhead(turn) || turn.now() < notes.event->started_at + pause) return;
  if (!SendWagonAway(turn)) return;
  notes = NotesOf(turn);
  notes.nextAt = turn.now() + pause;
  Note(turn, notes);
}

void Offer(Turn& turn) {
  if (turn.Kept("xclient.sync.player").isNull()) return;  // this town has no shop
  if (!turn.Data("wagonComes").AsBool() || turn.levelOfPlayer() < Plan(turn)["fromLevel"].AsWhole()) return;
  if (IsSiegesTurn(turn)) return;
  LeaveIfSiegeWaits(turn);
  WagonNotes notes = NotesOf(turn);
  if (notes.event || turn.now() < notes.nextAt || std::exchange(notes.offered, true)) return;
  Note(turn, notes);
  Say(turn, RKWagonAvailableCommand());
}

void Begin(Turn& turn) {
  WagonNotes notes = NotesOf(turn);
  if (notes.event) return;
  notes.event = FromJson<RKSyncWagonGameCommand>(KeepWorth(turn, turn.Fill(Plan(turn)["event"])));
  Note(turn, notes);
  Say(turn, *notes.event);
}

void End(Turn& turn, WagonNotes& notes) {
  notes = {.played = notes.played + 1, .nextAt = turn.now() + Plan(turn)["pauseSeconds"].AsReal()};
  Say(turn, RKWagonGameDestroyCommand());
}

void SayUpdate(Turn& turn, const RKSyncWagonGameCommand& event) {
  Say(turn, RKWagonGameUpdateCommand{.instance_key = event.instance_key,
                                     .instance_status = event.instance_status,
                                     .extra_time = event.extra_time});
}

// ---- a round

void Prepare(Turn& turn, WagonNotes& notes) {
  const Json::Array& order = Plan(turn)["order"].items();
  const Json& wish = turn.args()["level"];
  notes.level = (wish.isNull() ? order[std::min<size_t>(notes.played, order.size() - 1)] : wish).AsText();
  notes.event->instance_key = "wagon_" + std::to_string(turn.NewId());
  notes.event->instance_status = WagonInstanceStatus::pending;
  Say(turn, RKWagonGameInitInstanceCommand{.instance_key = notes.event->instance_key,
                                           .difficulty_stage = "normal"});
}

// Joins the geometry, which says where dispensers and workbenches stand, with the level, which says what they
// are.
WagonLevelConfig LevelData(const Json& level) {
  std::string geometry(level["geometry"].AsText());
  auto data = FromJson<WagonLevelConfig>(
      Json::Parse(FileRoot("demo/wagon").Read(geometry + ".json").value())[geometry]);
  for (std::vector<WagonEntityConfig>* pieces : {&data.dispensers, &data.workbenches}) {
    std::erase_if(*pieces,
                  [&](const WagonEntityConfig& piece) { return level["furniture"][piece.ident].isNull(); });
    for (WagonEntityConfig& piece : *pieces) piece.ident = level["furniture"][piece.ident].AsText();
  }
  data.gameplay.score_range = FromJson<std::vector<int32_t>>(level["score_range"]);
  data.is_tutorial = level["is_tutorial"].AsBool();
  return data;
}

// Sends a round to play. A round that was interrupted begins anew, with the time that was bought for it.
void SendRound(Turn& turn, WagonNotes& notes) {
  const Json& level = Plan(turn)["levels"][notes.level];
  WagonSessionConfig round{.id = uint32_t(turn.NewId()),
                           .level = notes.level,
                           .spawn_tick = float(level["spawn_tick"].AsReal()),
                           .key = notes.event->instance_key,
                           .config = FromJson<WagonSessionConfig::Config>(Plan(turn)["config"]),
                           .level_data = LevelData(level)};
  round.config.duration = float(level["duration"].AsReal());
  round.duration =
      round.config.duration + float(notes.event->extra_time_current_match * notes.event->extra_time.value);
  Say(turn, round);
  notes.roundAt = turn.now();
}

void Run(Turn& turn, WagonNotes& notes) {
  notes.roundAt = turn.now();
  notes.event->instance_status = WagonInstanceStatus::battle;
  SayUpdate(turn, *notes.event);
}

void SendCustomer(Turn& turn) {
  WagonNotes notes = NotesOf(turn);
  if (!notes.event || !turn.Data("customersCome").AsBool()) return;
  turn.Say("xclient.spawn_customer", turn.Fill(Plan(turn)["levels"][notes.level]["customer"]));
}

void AddTime(Turn& turn, WagonNotes& notes) {
  notes.roundAt = turn.now();
  ++notes.event->extra_time.current;
  ++notes.event->extra_time_current_match;
  SayUpdate(turn, *notes.event);
}

void Finish(Turn& turn, WagonNotes& notes) {
  RKSyncWagonGameCommand& event = *notes.event;
  event.current_stars = int32_t(turn.args()["stars"].AsWhole());
  event.instance_status = WagonInstanceStatus::complete;
  event.extra_time_current_match = 0;
  Say(turn, RKWagonGameFinishInstanceCommand{.current_stars = event.current_stars,
                                             .instance_key = event.instance_key,
                                             .instance_status = event.instance_status});
}

void ListLevels(Turn& turn) {
  Say(turn,
      RK_Dev_WagonGameLevelListCommand{.data = FromJson<std::vector<std::string>>(Plan(turn)["order"])});
}

}  // namespace

bool SendWagonAway(Turn& turn) {
  constexpr double LongestRound = 300;
  WagonNotes notes = NotesOf(turn);
  if (notes.event && turn.now() < notes.roundAt + LongestRound) return false;
  if (std::exchange(notes.event, std::nullopt)) Say(turn, RKWagonGameDestroyCommand());
  notes.offered = false;
  Note(turn, notes);
  return true;
}

void ListWagonRules(Rules& rules) {
  rules.OnStart(Resume);
  rules.OnReport(Offer);
  rules.On("xserver.wagon_game_try_start_event", [](Turn& turn) {
    if (!IsSiegesTurn(turn)) Begin(turn);
  });
  rules.On("xserver.prepare_wagon_game_instance", InEvent(Prepare));
  rules.On("xserver.init_game", InEvent(SendRound));
  rules.On("xserver.run_game", InEvent(Run));
  rules.On("xserver.tick_spawn", SendCustomer);
  rules.On("xserver.try_extra_time_wagon_game", InEvent(AddTime));
  rules.On("xserver.finish_game", InEvent(Finish));
  rules.On("xserver.wagon_game_instance_finalize", InEvent(End));

  rules.On("xserver.dev_wagon_gel_all_level", ListLevels);
  rules.On("xserver.dev_wagon_game_test_event", Begin);
  rules.On("xserver.dev_prepare_wagon_game_instance", InEvent(Prepare));
  rules.On("xserver.dev_wagon_game_finish_instance", InEvent(Finish));
}

}  // namespace demo
