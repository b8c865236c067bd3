#include <algorithm>

#include "core/commands/payloads/heroes/HeroPayloads.h"
#include "demo/rules/Heroes.h"
#include "demo/rules/Messages.h"
#include "demo/rules/Rules.h"
#include "demo/rules/dungeons/PlayRun.h"
#include "game/data/dungeons/DungeonTemplate.h"
#include "libs/base/Numbers.h"
#include "libs/base/Random.h"

namespace demo {

namespace {

using namespace payloads;
using Runs = RKSyncDungeonRunCommand;  // offered and started runs; the client doesn't report them

// ---- offered runs

// Offers a run. Its random numbers depend only on its ident, not on other offers.
RKDungeonRun& AddOffer(RuleContext& context, Runs& runs, const std::string& dungeon,
                       const std::string& name) {
  uint32_t ident = 1;
  for (const auto& [taken, run] : runs.data) ident = std::max(ident, taken + 1);
  Random chance(ident);
  const auto room = FromJson<DungeonRoomTemplate>(context.Dictionary("dungeons")[dungeon]["rooms"][name]);
  const Json &rules = context.Data("dungeonRuns"), &place = context.Data("dungeonPlaces")[room.client.group];
  auto byLevel = [&](const Json& rule) {
    return rule["base"].AsReal() + rule["perLevel"].AsReal() * room.min_char_level;
  };

  RKDungeonRun offer{.ident = ident,
                     .dungeon = dungeon,
                     .room = name,
                     .duration = ToUint32(byLevel(rules["duration"])),
                     .dungeon_exp = room.dungeon_exp};
  const ReagenDropTemplateContainer& drop = room.client.base_reagent_drop.at(0);
  for (Stats stat : FromJson<std::vector<Stats>>(place["checks"])) {
    const double spread = rules["difficulty"]["spread"].AsReal() * (2 * chance.Unit() - 1);
    offer.checks.push_back({.stat = stat,
                            .difficulty = ToInt32(RoundToEven(byLevel(rules["difficulty"]) * (1 + spread))),
                            .reagents = {{drop.item, {drop.count_min, drop.count_max}}}});
  }
  offer.hazards = FromJson<std::vector<std::string>>(place["hazards"]);
  chance.Shuffle(std::span(offer.hazards));
  offer.hazards.resize(
      std::min(offer.hazards.size(), size_t(rules["hazards"][NameOf(room.client.difficulty)].AsWhole())));
  return runs.data[ident] = offer;
}

// Offers a run for each room without one, also for closed rooms: the client opens rooms by itself.
void OfferMissingRuns(RuleContext& context, Runs& runs) {
  for (const auto& [dungeon, written] : context.Dictionary("dungeons").members())
    for (const auto& [room, unused] : written["rooms"].members())
      if (std::ranges::none_of(runs.data, [&](const auto& entry) {
            const RKDungeonRun& run = entry.value;
            return run.status == DungeonRunStatus::pending && run.dungeon == dungeon && run.room == room;
          }))
        AddOffer(context, runs, dungeon, room);
}

// Removes broken gear that the hero no longer has: the client sends no command when the player throws it
// away.
void ForgetLostGear(RuleContext& context, Runs& runs) {
  for (auto& [ident, run] : runs.data)
    for (auto& [uid, member] : run.team.characters)
      member.broken_gear.RemoveIf([&](const auto& broken) {
        return !Kept<RKSyncHeroesCommand>(context).data[uid].gear.Contains(broken.key);
      });
}

void PrepareSync(RuleContext& context) {
  if (context.Kept(std::string(Runs::COMMAND_NAME)).isNull()) return;  // the data has no dungeons
  auto runs = Kept<Runs>(context);
  OfferMissingRuns(context, runs);
  ForgetLostGear(context, runs);
  Change(context, runs);
}

// ---- started runs

void Start(RuleContext& context) {
  const auto request = FromJson<RKStartDungeonRunCommand>(context.args());
  const auto kept = Kept<Runs>(context);
  if (const RKDungeonRun* run = kept.data.Find(request.ident);
      !run || run->status != DungeonRunStatus::pending)
    return context.Refuse("That run isn't on offer");
  // Waits for the next report, because the heroes' gear may have changed a moment ago.
  context.AfterNextReport([request](RuleContext& context) {
    auto runs = Kept<Runs>(context);
    const RKDungeonRun run = PlayRun(context, runs.data.At(request.ident), request);
    runs.data.Set(run.ident, run);
    Say(context, RKDungeonRunStartedCommand{.data = run});
    Say(context, RKDungeonRunNewCommand{.data = AddOffer(context, runs, run.dungeon, run.room)});
    Change(context, runs);
  });
}

// Returns a rule that finds the started run by the request's `ident`, calls `rule`, and keeps the changes.
Rules::Rule ForRun(void (*rule)(RuleContext&, RKDungeonRun&)) {
  return [rule](RuleContext& context) {
    auto runs = Kept<Runs>(context);
    RKDungeonRun* run = runs.data.Find(uint32_t(context.args()["ident"].AsWhole()));
    if (!run || run->status == DungeonRunStatus::pending) return context.Refuse("There is no such run");
    rule(context, *run);
    Change(context, runs);
  };
}

void Skip(RuleContext& context, RKDungeonRun& run) {
  run.status = DungeonRunStatus::finished;
  run.duration = std::min(run.duration, ToUint32(context.now() - run.started_at.value_or(0)));
}

// Returns a character's record after a run. The client has already added his experience. If he has reached a
// new level, he needs no rest.
template <class Character>
Character BackFromRun(RuleContext& context, Character character, const RKTeamHero& member) {
  const bool rests = int32_t(character.level) == member.level && member.rest_duration > 0;
  character.status = rests ? "rest" : "available";
  character.rest_started_at = context.now();
  character.rest_duration = uint32_t(member.rest_duration);
  character.markers.Set("injury", rests && member.injury);
  return character;
}

void SendHome(RuleContext& context, const RKRunTeam& team) {
  const auto heroes = Kept<RKSyncHeroesCommand>(context);
  const auto champions = Kept<RKSyncChampionsCommand>(context);
  for (const auto& [uid, member] : team.characters) {
    if (const RKChampion* champion = champions.data.Find(uid))
      Say(context, RKSyncSingleChampionCommand{.data = BackFromRun(context, *champion, member)});
    else if (const RKHero* hero = heroes.data.Find(uid))
      Say(context, RKSyncSingleHeroCommand{.data = BackFromRun(context, *hero, member)});
  }
  PromoteCharacters(context);
}

void Finish(RuleContext& context) {
  const auto ident = uint32_t(context.args()["ident"].AsWhole());
  auto runs = Kept<Runs>(context);
  const RKDungeonRun* run = runs.data.Find(ident);
  if (!run || run->status == DungeonRunStatus::pending) return context.Refuse("There is no such run");
  context.AfterNextReport([team = run->team](RuleContext& context) { SendHome(context, team); });
  runs.data.Remove(ident);
  Change(context, runs);
}

// ---- repairs of broken gear. Repaired gear is removed from the run, so that the player doesn't pay again
// after a restart.

void Repair(RuleContext& context, RKDungeonRun& run) {
  const auto request = FromJson<RKRepairBrokenGearCommand>(context.args());
  if (RKTeamHero* member = run.team.characters.Find(request.character_id))
    member->broken_gear.Remove(request.slot);
}

void RepairAll(RuleContext&, RKDungeonRun& run) {
  for (auto& [uid, member] : run.team.characters) member.broken_gear.Clear();
}

void TryFreeRepair(RuleContext& context, RKDungeonRun& run) {
  auto answer = FromJson<RKGearFreeRepairedCommand>(context.args());
  answer.result = Chance().Unit() < context.Data("dungeonRuns")["freeRepairChance"].AsReal();
  run.repair_count = std::max(run.repair_count - 1, 0);
  if (answer.result) Repair(context, run);
  Say(context, answer);
}

// Replaces all offered runs. Started runs go on.
void ResetOffersForDeveloper(RuleContext& context) {
  auto runs = Kept<Runs>(context);
  runs.data.RemoveIf([](const auto& entry) { return entry.value.status == DungeonRunStatus::pending; });
  context.Notes(RiggedRuns) = Json();  // new offers may get the same idents
  OfferMissingRuns(context, runs);
  Change(context, runs);
  Say(context, runs);
}

void RigForDeveloper(RuleContext& context) {
  context.Notes(RiggedRuns).Member(context.args()["ident"].ToText()) = context.args();
}

}  // namespace

// Slots, favourite rooms and the dungeons' levels need no rules, because the client reports them.
void RegisterDungeonRules(Rules& rules) {
  rules.On("xserver.game_start", PrepareSync);
  rules.On("xserver.start_dungeon_run", Start);
  rules.On("xserver.skip_time_on_dungeon_run", ForRun(Skip));
  rules.On("xserver.dev_reset_dungeons_run", ResetOffersForDeveloper);
  rules.On("xserver.dev_dungeon_run_configure", RigForDeveloper);
  rules.On("xserver.finish_dungeon_run", Finish);
  rules.On("xserver.repair_broken_gear", ForRun(Repair));
  rules.On("xserver.repair_broken_gear_all", ForRun(RepairAll));
  rules.On("xserver.try_repair_broken_gear_free", ForRun(TryFreeRepair));
}

}  // namespace demo
