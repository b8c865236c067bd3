/*
 * Runs the town's sieges as a cycle of the phases "safely", "prepare", "battle" and "finish",
 * stored as the instance in one saved message. MoveOn makes the steps that depend on time, at the
 * start of a session and after reports; commands start and end the battle. FinishBattle takes the
 * result from the client and FightAlone draws it, and both end in Finish, which stores the effects
 * and chooses the next plan. Functions change the saved message first, and then Tell sends it as a
 * whole.
 */
#include "demo/rules/Sieges.h"

#include <algorithm>

#include "core/commands/payloads/EconomyPayloads.h"
#include "core/commands/payloads/heroes/HeroPayloads.h"
#include "demo/rules/Messages.h"
#include "libs/base/Random.h"
#include "libs/base/Text.h"

// The fake servers control the siege and its phases: safety, preparation, battle, and the time of its
// results. Only the player starts the battle.

namespace demo {

namespace {

constexpr const char* Sync = "xclient.sync.town_defence";

// Returns a copy, which keeps the old values while Enter and Change alter the saved siege.
Json Siege(RuleContext& context) { return context.Kept(Sync)["instance"]; }
const Json& Meta(RuleContext& context) { return context.Dictionary("town_defence")["meta"]; }
bool IsIn(RuleContext& context, const char* status) { return Siege(context)["status"].AsText() == status; }
void Tell(RuleContext& context) { context.Say(Sync, context.Kept(Sync)); }

// Starts a phase in the saved siege. Its end isn't stored, but follows from started_at and
// duration: a phase begun at 100 with a duration of 60 is over at 160. All other members stay, and
// the returned reference lets the caller set more of them.
Json& Enter(RuleContext& context, const char* status, const Json& duration) {
  Json& siege = context.Change(Sync).Member("instance");
  siege.Member("status") = status;
  siege.Member("started_at") = context.now();
  siege.Member("duration") = duration;
  return siege;
}

// ---- beginning a siege

Json& Announce(RuleContext& context, const Json& plan) {
  const int64_t cap = Meta(context)["cap_supply"].AsWhole();
  // The supply needed to start is a share of the cap: with a cap of 200 and a share of 0.25, it is
  // 50.
  const Json siege = Json::Object{
      {"uid", context.NewId()},
      {"preset", plan["preset"]},
      {"difficulty", Json::Object{{"value", 1}}},
      {"client_extra", Json::Object{{"difficulty_marker", plan["marker"]}}},
      {"supply", 0},
      {"cap_supply", cap},
      {"min_supply_to_start", int64_t(double(cap) * Meta(context)["min_supply_to_start"].AsReal())}};
  // Replaces the whole instance, so nothing of the last siege remains. Enter must come afterwards,
  // or its members would be lost.
  context.Change(Sync).Member("instance") = siege;
  return Enter(context, "prepare", Meta(context)["prepare_duration"]);
}

const Json& NextPlan(RuleContext& context) {
  const Json::Array& plans = context.Data("siegePlans").items();
  // Despite its name, "won" is the index of the next plan, and can fall as well as rise. It is
  // limited here because the data may now have fewer plans.
  return plans[std::min(size_t(context.Notes("sieges")["won"].AsWhole()), plans.size() - 1)];
}

// The next siege is harder if all towers have held, and easier if at least half of them have fallen.
void ChooseNextPlan(RuleContext& context, int held, int fallen) {
  const int64_t last = std::ssize(context.Data("siegePlans").items()) - 1;
  const int64_t now = std::min(context.Notes("sieges")["won"].AsWhole(), last);
  // From plan 2, 3 towers held and none fallen lead to plan 3; 1 held and 1 fallen lead to plan 1;
  // 2 held and 1 fallen stay at plan 2.
  context.Notes("sieges").Member("won") =
      std::clamp<int64_t>(now + (fallen == 0) - (fallen >= held), 0, last);
}

// Begins the next phase. Returns false if it isn't time for that.
bool MoveOn(RuleContext& context) {
  const Json siege = Siege(context);
  if (context.Kept(Sync).isNull()) return false;  // the data has no sieges
  if (context.now() < siege["started_at"].AsReal() + siege["duration"].AsReal()) return false;
  if (IsIn(context, "finish")) {
    for (const Json& node : siege["result"]["nodes"].items())
      context.Say("xclient.town_defence.remove_result_node", Json::Object{{"key", node["key"]}});
    // Without a result, SiegePriceFactor finds no more modifiers, so the effects on prices end
    // with this phase.
    Enter(context, "safely", Meta(context)["cooldown"]).Member("result") = Json();
    return true;
  }
  const bool isDue = context.Data("siegesCome").AsBool() &&
                     context.levelOfPlayer() >= Meta(context)["reqs"][0]["goal"].AsWhole();
  // A siege in "prepare" or "battle" stays there even when its time is up, until a command moves
  // it on. SendWagonAway stands last, so that it isn't called unless everything else allows a
  // siege.
  if (!isDue || (!siege.isNull() && !IsIn(context, "safely")) || !SendWagonAway(context)) return false;
  Announce(context, NextPlan(context));
  return true;
}

// ---- the battle

int64_t Supplies(RuleContext& context) {
  // The amount is either a plain number or an object with its digits as text. With a cap of 100,
  // {"s": "120"} gives 100, and text that isn't a number gives 0.
  const Json kept = context.Kept("xclient.sync.resources")["resources"]["defence_supply"]["value"];
  const int64_t count =
      kept.isObject() ? ParseNumber<int64_t>(kept["s"].AsText()).value_or(0) : kept.AsWhole();
  return std::min(count, Siege(context)["cap_supply"].AsWhole());
}

void StartBattle(RuleContext& context) {
  if (!IsIn(context, "prepare")) return context.Refuse("No horde is at the gates");
  // Computed before Enter, whose reference is valid only until the next access to the shop.
  const int64_t supplies = Supplies(context);
  Enter(context, "battle", Meta(context)["prepare_duration"]).Member("supply") = supplies;
  Tell(context);
}

// Ends the battle. `standing` has a 1 for each tower that has held, and a 0 for each that has fallen.
void Finish(RuleContext& context, const Json& standing) {
  const Json &rules = context.Dictionary("town_defence"), &effects = context.Data("sieges");
  Json::Array nodes;
  // Adds an effect to the result. Its key is what Mend and MoveOn use to remove it again.
  auto leave = [&](const Json& key, bool isWin, const Json& actions) {
    nodes.push_back(Json::Object{{"key", key},
                                 {"result", isWin ? "win" : "lose"},
                                 {"actions", actions},
                                 {"start_time", context.now()},
                                 {"duration", effects["effectSeconds"]}});
  };
  int towersHeld = 0, towersFallen = 0;
  for (const Json& tower : rules["towers"].items()) {
    const Json& state = standing[tower["position"].AsText()];
    // A tower that isn't listed took no part, and counts neither as held nor as fallen.
    if (state.isNull()) continue;
    const bool held = state.AsWhole() != 0;
    ++(held ? towersHeld : towersFallen);
    // A tower without a building counts for the outcome, but there is nothing that could get a
    // buff.
    if (tower["building_name"].AsText().empty()) continue;
    Json buff = Json::Object{{"ident", "siege_" + tower["building_name"].AsText()},
                             {"value", effects[held ? "held" : "lost"]}};
    leave(tower["building_name"], held, Json::Object{{"spawn_buff", Json::Array{buff}}});
  }
  if (towersHeld > 0 && towersFallen == 0) leave("all_win", true, rules["result"]["all_win"]["actions"]);
  // Without any tower the difficulty stays the same.
  if (towersHeld + towersFallen > 0) ChooseNextPlan(context, towersHeld, towersFallen);
  // One tower that holds is enough for a victory. The phase lasts as long as the effects in its
  // nodes.
  Enter(context, "finish", effects["effectSeconds"]).Member("result") =
      Json::Object{{"victory", towersHeld > 0 ? 1 : 0}, {"nodes", nodes}};
  // The client counts the siege, too, unless it disconnects before it gets the result.
  auto counts = Kept<payloads::RKCountersSyncCommand>(context);
  counts.counters["town_defence_finish"].number += 1;
  Change(context, counts);
  Tell(context);
}

void FinishBattle(RuleContext& context) {
  // Ignores a result that arrives twice or after FightAlone, so a siege isn't counted again.
  if (!IsIn(context, "battle")) return;
  // Delays the message alone. The new phase is saved immediately.
  context.After(context.Data("sieges")["resultAfter"].AsReal());
  Finish(context, context.args()["result"]["buildings"]);
}

// Decides the battle without the player. Each tower holds or falls at random; supplies help it to hold.
void FightAlone(RuleContext& context) {
  if (!IsSiegeAhead(context)) return;
  // In battle, the supplies were fixed by StartBattle. Before it, the player's present stock
  // counts.
  const double supplies =
      IsIn(context, "battle") ? Siege(context)["supply"].AsReal() : double(Supplies(context));
  const Json& odds = context.Data("siegeHoldChance");
  // Supplies move the chance from the first of the odds to the second: with odds of 0.2 and 0.8,
  // 50 supplies of 100 give 0.5. The lower limit of 1 prevents a division by zero.
  const double chance = std::lerp(odds[0].AsReal(), odds[1].AsReal(),
                                  supplies / std::max(1.0, Siege(context)["cap_supply"].AsReal()));
  const Json town = context.Kept("xclient.sync.town")["data"];
  Json standing = Json::Object();
  for (const Json& tower : context.Dictionary("town_defence")["towers"].items()) {
    const std::string building = tower["building_name"].AsText();
    // Leaves out towers whose building the player doesn't have yet, and Finish then skips them.
    if (building.empty() || town[building]["level"].AsWhole() > 0)
      standing.Member(tower["position"].AsText()) = Chance().Unit() < chance ? 1 : 0;
  }
  Finish(context, standing);
}

// ---- effects after a siege

void Mend(RuleContext& context) {
  if (!IsIn(context, "finish")) return;
  Json::Array nodes = Siege(context)["result"]["nodes"].items();
  // Without its node, AddSiegeBuffs can't bring the building's buff back in the next session.
  std::erase_if(
      nodes, [&](const Json& node) { return node["key"].AsText() == context.args()["building"].AsText(); });
  context.Change(Sync).Member("instance").Member("result").Member("nodes") = nodes;
}

// Adds the siege's buffs to the saved shop, in case the client has disconnected before it received them.
void AddSiegeBuffs(RuleContext& context) {
  if (!IsIn(context, "finish")) return;
  const Json siege = Siege(context);
  // Buffs that the client has reported stay untouched. Missing ones get the start time from the
  // siege, so the time since then counts against them.
  auto buffs = Kept<payloads::RKGameSyncBuffsCommand>(context);
  for (const Json& node : siege["result"]["nodes"].items())
    for (const Json& buff : node["actions"]["spawn_buff"].items())
      if (const std::string ident(buff["ident"].AsText()); !buffs.data.Contains(ident))
        buffs.data.Set(ident, {.start_time = node["start_time"].AsReal(),
                               .value = FromJson<std::vector<int32_t>>(buff["value"]),
                               .source = "town_defence",
                               .parent = std::to_string(siege["uid"].AsWhole())});
  Change(context, buffs);
}

void AnnounceForDeveloper(RuleContext& context) {
  const Json& args = context.args();
  // Checks neither the phase nor the player's level, so it also replaces a siege that is under
  // way.
  Json& siege = Announce(context, NextPlan(context));
  // An unknown preset leaves the one from the plan.
  if (!context.Dictionary("town_defence_presets")[args["preset"].AsText()].isNull())
    siege.Member("preset") = args["preset"];
  if (!args["difficulty"].isNull()) siege.Member("difficulty") = args["difficulty"];
  siege.Member("client_extra").Member("difficulty_marker") = args["difficulty_marker"];
  if (args["prepare_time"].AsWhole() > 0) siege.Member("duration") = args["prepare_time"];
  if (args["is_start_now"].AsWhole() != 0) siege.Member("min_supply_to_start") = 0;
  Tell(context);
  // The supplies are only sent to the client, not saved here.
  if (const int64_t count = args["current_supply"].AsWhole(); count > 0) {
    const Json supplies =
        Json::Object{{"type", "defence_supply"}, {"value", Json::Object{{"s", std::to_string(count)}}}};
    context.Say("xclient.sync.resources",
                Json::Object{{"resources", Json::Object{{"defence_supply", supplies}}}});
  }
}

}  // namespace

bool IsSiegeAhead(RuleContext& context) { return IsIn(context, "prepare") || IsIn(context, "battle"); }

bool IsSiegesTurn(RuleContext& context) {
  // Unlike IsSiegeAhead, this becomes false when the phase's time is up, although the siege still
  // waits for its battle.
  const Json siege = Siege(context);
  return IsSiegeAhead(context) && context.now() < siege["started_at"].AsReal() + siege["duration"].AsReal();
}

int32_t SiegePriceFactor(RuleContext& context, const std::string& customerType) {
  // The loops below refer to parts of this copy, so it needs a name that outlives them. The first
  // modifier for the customer's type decides; several aren't added up.
  const Json siege = Siege(context);
  for (const Json& node : siege["result"]["nodes"].items())
    for (const Json& modifier : node["actions"]["add_amount_modifier"].items())
      for (const Json& type : modifier["types"].items())
        if (type.AsText() == customerType) return int32_t(modifier["value"][0].AsWhole());
  return 0;
}

void RegisterSiegeRules(Rules& rules) {
  // Stands before AddSiegeBuffs, so that a "finish" phase that ended during the absence is closed
  // first and its buffs aren't added.
  rules.OnStart(MoveOn);
  rules.OnStart(AddSiegeBuffs);
  rules.OnReport([](RuleContext& context) {
    // Needs Tell, because the session's first sync is long gone. The rules for the start do
    // without it.
    if (MoveOn(context)) Tell(context);
  });
  rules.On("xserver.sync_town_defence", Tell);
  rules.On("xserver.start_town_battle", StartBattle);
  rules.On("xserver.finish_town_battle", FinishBattle);
  rules.On("xserver.run_auto_battle_town_defence", FightAlone);
  rules.On("xserver.cancel_town_defence_debuff", Mend);
  rules.On("xserver.dev_prepare_town_defence", AnnounceForDeveloper);
}

}  // namespace demo
