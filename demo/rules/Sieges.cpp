#include "demo/rules/Sieges.h"

#include <algorithm>

#include "core/commands/payloads/EconomyPayloads.h"
#include "core/commands/payloads/heroes/HeroPayloads.h"
#include "demo/rules/Messages.h"
#include "libs/base/Random.h"
#include "libs/base/Text.h"

// The town keeps the siege: it is safe for a while, prepares, fights, and lives with the result. The enemies
// wait for the player, however long he takes.

namespace demo {

namespace {

constexpr const char* Sync = "xclient.sync.town_defence";

Json Siege(Turn& turn) { return turn.Kept(Sync)["instance"]; }
const Json& Meta(Turn& turn) { return turn.Dictionary("town_defence")["meta"]; }
bool IsIn(Turn& turn, const char* status) { return Siege(turn)["status"].AsText() == status; }
void Tell(Turn& turn) { turn.Say(Sync, turn.Kept(Sync)); }

Json& Enter(Turn& turn, const char* status, const Json& duration) {
  Json& siege = turn.Change(Sync).Member("instance");
  siege.Member("status") = status;
  siege.Member("started_at") = turn.now();
  siege.Member("duration") = duration;
  return siege;
}

// ---- a siege comes

Json& Announce(Turn& turn, const Json& plan) {
  const int64_t cap = Meta(turn)["cap_supply"].AsWhole();
  const Json siege = Json::Object{
      {"uid", turn.NewId()},
      {"preset", plan["preset"]},
      {"difficulty", Json::Object{{"value", 1}}},
      {"client_extra", Json::Object{{"difficulty_marker", plan["marker"]}}},
      {"supply", 0},
      {"cap_supply", cap},
      {"min_supply_to_start", int64_t(double(cap) * Meta(turn)["min_supply_to_start"].AsReal())}};
  turn.Change(Sync).Member("instance") = siege;
  return Enter(turn, "prepare", Meta(turn)["prepare_duration"]);
}

const Json& NextPlan(Turn& turn) {
  const Json::Array& plans = turn.Data("siegePlans").items();
  return plans[std::min(size_t(turn.Notes("sieges")["won"].AsWhole()), plans.size() - 1)];
}

// A harder siege follows when every tower has held, an easier one when half of them have fallen.
void ChooseNextPlan(Turn& turn, int held, int fallen) {
  const int64_t last = std::ssize(turn.Data("siegePlans").items()) - 1;
  const int64_t now = std::min(turn.Notes("sieges")["won"].AsWhole(), last);
  turn.Notes("sieges").Member("won") = std::clamp<int64_t>(now + (fallen == 0) - (fallen >= held), 0, last);
}

// False when it isn't time for the next phase.
bool MoveOn(Turn& turn) {
  const Json siege = Siege(turn);
  if (turn.Kept(Sync).isNull()) return false;  // this town has no sieges
  if (turn.now() < siege["started_at"].AsReal() + siege["duration"].AsReal()) return false;
  if (IsIn(turn, "finish")) {
    for (const Json& node : siege["result"]["nodes"].items())
      turn.Say("xclient.town_defence.remove_result_node", Json::Object{{"key", node["key"]}});
    Enter(turn, "safely", Meta(turn)["cooldown"]).Member("result") = Json();
    return true;
  }
  const bool isDue =
      turn.Data("siegesCome").AsBool() && turn.levelOfPlayer() >= Meta(turn)["reqs"][0]["goal"].AsWhole();
  if (!isDue || (!siege.isNull() && !IsIn(turn, "safely")) || !SendWagonAway(turn)) return false;
  Announce(turn, NextPlan(turn));
  return true;
}

// ---- the battle

int64_t Supplies(Turn& turn) {
  const Json kept = turn.Kept("xclient.sync.resources")["resources"]["defence_supply"]["value"];
  const int64_t count =
      kept.isObject() ? ParseNumber<int64_t>(kept["s"].AsText()).value_or(0) : kept.AsWhole();
  return std::min(count, Siege(turn)["cap_supply"].AsWhole());
}

void StartBattle(Turn& turn) {
  if (!IsIn(turn, "prepare")) return turn.Refuse("No horde is at the gates");
  const int64_t supplies = Supplies(turn);
  Enter(turn, "battle", Meta(turn)["prepare_duration"]).Member("supply") = supplies;
  Tell(turn);
}

// `standing` has 1 or 0 for each tower that took part.
void Finish(Turn& turn, const Json& standing) {
  const Json &rules = turn.Dictionary("town_defence"), &effects = turn.Data("sieges");
  Json::Array nodes;
  auto leave = [&](const Json& key, bool isWin, const Json& actions) {
    nodes.push_back(Json::Object{{"key", key},
                                 {"result", isWin ? "win" : "lose"},
                                 {"actions", actions},
                                 {"start_time", turn.now()},
                                 {"duration", effects["effectSeconds"]}});
  };
  int towersHeld = 0, towersFallen = 0;
  for (const Json& tower : rules["towers"].items()) {
    const Json& state = standing[tower["position"].AsText()];
    if (state.isNull()) continue;
    const bool held = state.AsWhole() != 0;
    ++(held ? towersHeld : towersFallen);
    if (tower["building_name"].AsText().empty()) continue;
    Json buff = Json::Object{{"ident", "siege_" + tower["building_name"].AsText()},
                             {"value", effects[held ? "held" : "lost"]}};
    leave(tower["building_name"], held, Json::Object{{"spawn_buff", Json::Array{buff}}});
  }
  if (towersHeld > 0 && towersFallen == 0) leave("all_win", true, rules["result"]["all_win"]["actions"]);
  if (towersHeld + towersFallen > 0) ChooseNextPlan(turn, towersHeld, towersFallen);
  Enter(turn, "finish", effects["effectSeconds"]).Member("result") =
      Json::Object{{"victory", towersHeld > 0 ? 1 : 0}, {"nodes", nodes}};
  // The client counts the siege as well, unless it disconnects before it gets the result.
  auto counts = Kept<payloads::RKCountersSyncCommand>(turn);
  counts.counters["town_defence_finish"].number += 1;
  Change(turn, counts);
  Tell(turn);
}

void FinishBattle(Turn& turn) {
  if (!IsIn(turn, "battle")) return;
  turn.After(turn.Data("sieges")["resultAfter"].AsReal());
  Finish(turn, turn.args()["result"]["buildings"]);
}

// Fights without the player. Whether a tower holds is random: the more supplies there were, the more likely
// it is.
void FightAlone(Turn& turn) {
  if (!IsSiegeAhead(turn)) return;
  const double supplies = IsIn(turn, "battle") ? Siege(turn)["supply"].AsReal() : double(Supplies(turn));
  const Json& odds = turn.Data("siegeHoldChance");
  const double chance = std::lerp(odds[0].AsReal(), odds[1].AsReal(),
                                  supplies / std::max(1.0, Siege(turn)["cap_supply"].AsReal()));
  const Json town = turn.Kept("xclient.sync.town")["data"];
  Json standing = Json::Object();
  for (const Json& tower : turn.Dictionary("town_defence")["towers"].items()) {
    const std::string building = tower["building_name"].AsText();
    if (building.empty() || town[building]["level"].AsWhole() > 0)
      standing.Member(tower["position"].AsText()) = Chance().Unit() < chance ? 1 : 0;
  }
  Finish(turn, standing);
}

// ---- afterwards

void Mend(Turn& turn) {
  if (!IsIn(turn, "finish")) return;
  Json::Array nodes = Siege(turn)["result"]["nodes"].items();
  std::erase_if(nodes,
                [&](const Json& node) { return node["key"].AsText() == turn.args()["building"].AsText(); });
  turn.Change(Sync).Member("instance").Member("result").Member("nodes") = nodes;
}

// Adds the buffs of the result: the client may have disconnected before it got them.
void SpawnBuffs(Turn& turn) {
  if (!IsIn(turn, "finish")) return;
  const Json siege = Siege(turn);
  auto buffs = Kept<payloads::RKGameSyncBuffsCommand>(turn);
  for (const Json& node : siege["result"]["nodes"].items())
    for (const Json& buff : node["actions"]["spawn_buff"].items())
      if (const std::string ident(buff["ident"].AsText()); !buffs.data.Contains(ident))
        buffs.data.Set(ident, {.start_time = node["start_time"].AsReal(),
                               .value = FromJson<std::vector<int32_t>>(buff["value"]),
                               .source = "town_defence",
                               .parent = std::to_string(siege["uid"].AsWhole())});
  Change(turn, buffs);
}

void AnnounceForDeveloper(Turn& turn) {
  const Json& args = turn.args();
  Json& siege = Announce(turn, NextPlan(turn));
  if (!turn.Dictionary("town_defence_presets")[args["preset"].AsText()].isNull())
    siege.Member("preset") = args["preset"];
  if (!args["difficulty"].isNull()) siege.Member("difficulty") = args["difficulty"];
  siege.Member("client_extra").Member("difficulty_marker") = args["difficulty_marker"];
  if (args["prepare_time"].AsWhole() > 0) siege.Member("duration") = args["prepare_time"];
  if (args["is_start_now"].AsWhole() != 0) siege.Member("min_supply_to_start") = 0;
  Tell(turn);
  if (const int64_t count = args["current_supply"].AsWhole(); count > 0) {
    const Json supplies =
        Json::Object{{"type", "defence_supply"}, {"value", Json::Object{{"s", std::to_string(count)}}}};
    turn.Say("xclient.sync.resources",
             Json::Object{{"resources", Json::Object{{"defence_supply", supplies}}}});
  }
}

}  // namespace

bool IsSiegeAhead(Turn& turn) { return IsIn(turn, "prepare") || IsIn(turn, "battle"); }

bool IsSiegesTurn(Turn& turn) {
  const Json siege = Siege(turn);
  return IsSiegeAhead(turn) && turn.now() < siege["started_at"].AsReal() + siege["duration"].AsReal();
}

int32_t SiegePriceFactor(Turn& turn, const std::string& customerType) {
  const Json siege = Siege(turn);
  for (const Json& node : siege["result"]["nodes"].items())
    for (const Json& modifier : node["actions"]["add_amount_modifier"].items())
      for (const Json& type : modifier["types"].items())
        if (type.AsText() == customerType) return int32_t(modifier["value"][0].AsWhole());
  return 0;
}

void ListSiegeRules(Rules& rules) {
  rules.OnStart(MoveOn);
  rules.OnStart(SpawnBuffs);
  rules.OnReport([](Turn& turn) {
    if (MoveOn(turn)) Tell(turn);
  });
  rules.On("xserver.sync_town_defence", Tell);
  rules.On("xserver.start_town_battle", StartBattle);
  rules.On("xserver.finish_town_battle", FinishBattle);
  rules.On("xserver.run_auto_battle_town_defence", FightAlone);
  rules.On("xserver.cancel_town_defence_debuff", Mend);
  rules.On("xserver.dev_prepare_town_defence", AnnounceForDeveloper);
}

}  // namespace demo
