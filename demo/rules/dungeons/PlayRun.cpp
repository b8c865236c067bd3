/*
 * Works out a whole dungeon run at once and writes the results, rewards and log into the run.
 * PlayRun fills in the start data and hands the run to Expedition, which takes the room's numbers
 * from Room and the heroes and their skill factors from Team. Its steps share counters: the
 * hazards set the stamina cost of the checks, the checks add up finds and injuries, and the last
 * steps turn these into rewards, rest and broken gear. So the order of the steps in Play matters.
 */
#include "demo/rules/dungeons/PlayRun.h"

#include <algorithm>
#include <cmath>

#include "core/commands/payloads/heroes/DungeonLogArgs.h"
#include "core/commands/payloads/heroes/HeroPayloads.h"
#include "demo/rules/Messages.h"
#include "demo/rules/dungeons/Team.h"
#include "game/dungeons/CheckMaths.h"
#include "libs/base/Numbers.h"
#include "libs/base/Random.h"

namespace demo {

namespace {

using namespace payloads;
using dungeons::CheckDifficulty;
using dungeons::CheckMaths;

bool Happens(double chance) { return Chance().Unit() < chance; }

// The numbers of a room, including the effects of its dungeon's level and the player's buffs.
class Room {
 public:
  // Keeps references to the context and the run, so both must outlive the room. The dungeon's
  // level comes from the player's saved data and is read once.
  Room(RuleContext& context, const RKDungeonRun& run)
      : _context(context),
        _run(run),
        _dungeon(context.Dictionary("dungeons")[run.dungeon]),
        _level(Kept<RKSyncDungeonsCommand>(context).data[run.dungeon].level),
        _one(context.Dictionary("settings")["global_delimiter"].AsReal()) {}

  double Written(const char* key) const { return _dungeon["rooms"][_run.room][key].AsReal(); }
  double characterExp() const {
    return Written("character_exp") + Gained("action_dungeon_character_exp", _run.room);
  }
  double restDuration() const {
    return Buffed(Written("rest_duration") + Gained("action_dungeon_rest", _run.room), "buff_dungeon_rest",
                  "room", _run.room);
  }
  // A reagent without an entry counts as `_one`, which makes the factor 1. With `_one` at 1000, a
  // modifier of 1200 and 100 gained through levels give 1.3 before buffs.
  double DropFactor(const std::string& reagent) const {
    return Buffed(_dungeon["reagent_modifiers"][reagent].AsReal(_one) / _one +
                      Gained("action_reagent_modifier", reagent) / _one,
                  "buff_dungeon_reagent_modifier", "ident", reagent);
  }

 private:
  // Gains add up over the levels: at level 3, the updates of levels 1, 2 and 3 count. At level 0
  // the sum is 0.
  double Gained(const char* function, const std::string& ident) const {
    double sum = 0;
    for (int32_t level = 1; level <= _level; ++level)
      for (const Json& update : _dungeon["levels"][std::to_string(level)]["update_self"][function].items())
        if (update["args"]["ident"].AsText() == ident) sum += update["value"].AsReal();
    return sum;
  }

  // Adds up the flat and the percentage parts of the matching buffs, and then applies the flat sum
  // first. With `_one` at 1000, a value of 100, a flat sum of 5000 and a percentage sum of 200
  // give (100 + 5) * 1.2 = 126.
  double Buffed(double value, const char* function, const char* filter, const std::string& ident) const {
    auto admits = [](const Json& list, const std::string& name) {
      // A filter that isn't written admits everything, while an empty list admits nothing.
      return list.isNull() || std::ranges::count(list.items(), Json(name)) > 0;
    };
    double flat = 0, percentage = 0;
    // The named variable keeps the buffs alive as long as the loop walks through their members.
    for (const Json buffs = _context.Kept("xclient.sync.buffs");
         const auto& [name, buff] : buffs["data"].members()) {
      const Json& written = _context.Dictionary("buffs")[name];
      if (written["func_name"].AsText() != function || !admits(written["filters"]["dungeon"], _run.dungeon) ||
          !admits(written["filters"][filter], ident))
        continue;
      // A value saved with the player's buff takes precedence over the one in the dictionary. The
      // first part is flat, the second a percentage.
      const Json& parts = buff["value"].isNull() ? written["value"] : buff["value"];
      flat += parts[0].AsReal();
      percentage += parts[1].AsReal();
    }
    return (value + flat / _one) * (1 + percentage / _one);
  }

  RuleContext& _context;
  const RKDungeonRun& _run;
  const Json& _dungeon;
  const int32_t _level;
  // What stands for a factor of 1 in the dictionaries. If it is 1000, then 1250 means 1.25.
  const double _one;
};

// Leads the team through the room's skill checks, and writes the results into the dungeon run.
class Expedition {
 public:
  Expedition(RuleContext& context, RKDungeonRun& run, const RKStartDungeonRunCommand& request)
      : _context(context),
        _run(run),
        _rules(context.Data("dungeonRuns")),
        _room(context, run),
        _team(context, request) {}

  // Must run only once for a run, since it appends rewards and logs and scales the duration in
  // place.
  void Play() {
    // Comes before the checks, because it sets `_activeHazards` for their stamina cost and
    // `_forPerks` for their bonuses.
    FaceHazards();
    const auto checks = int32_t(_run.checks.size());
    for (int32_t check = 0; check < checks; ++check)
      if (Member* member = _team.At(check)) Log(LogTypes::character_to_check, Facing(*member, check));
    // A consumable has countered the hazards, so the bonuses are given here, without a hero.
    // FaceHazards leaves `_forPerks` empty in this case, which keeps UsePerks from giving them
    // again.
    if (_team.countersAllHazards)
      for (const std::string& hazard : _run.hazards)
        Log(LogTypes::consumable_bonus_from_hazard, HazardConsumedArgs{hazard, {HazardBonus()}});
    for (int32_t check = 0; check < checks; ++check) {
      // A check stays failed if nobody was sent to it, or if its hero was injured in an earlier
      // one. It then yields no reagents either.
      _run.result.Set(check, false);
      if (Member* member = _team.At(check); member && !member->record.injury) TakeCheck(*member, check);
    }
    CountFinds();
    // Needs the injuries and the hardest difficulty of each hero, which are final only after the
    // last check.
    for (Member& member : _team.members) ComeHome(member);

    _run.duration = ToUint32(_run.duration * _team.Factor(SkillFunc::modify_duration));
    _run.is_free_skip = _team.hasFreeSkip;
    _run.repair_count = int32_t(_rules["freeRepairs"].AsWhole());
    _run.ad_limits.Set("repair", int32_t(_rules["repairAds"].AsWhole()));
  }

 private:
  using Member = Team::Member;

  void Log(LogTypes type, AnyRecord args) { _run.logs.push_back({{type, std::move(args)}}); }
  CharacterToCheckArgs Facing(Member& member, int32_t check) const {
    const RKDungeonRunCheck& trial = _run.checks[size_t(check)];
    return {check, member.record.uid, member.record.stats[trial.stat], trial.difficulty};
  }
  const Json& chances() const { return _context.Data("dungeonChances"); }
  // The first check's first reagent stands for the whole run: totals and hazard bonuses are paid
  // in it. So giving any reagent needs a check that lists one.
  const std::string& reagent() const { return _run.checks.at(0).reagents.at(0).item; }

  // Adds a reward to the run, and returns it for the run's log.
  RewardNode Give(const Reward& reward) {
    _run.rewards.push_back(reward);
    return FromJson<RewardNode>(ToJsonValue(reward));
  }
  RewardNode GiveReagent(int64_t count) {
    return Give({.type = RewardType::reagent, .item = reagent(), .count = int32_t(count)});
  }

  // Returns the hero's perk that counters this hazard; empty if he has none.
  std::string PerkAgainst(const Member& member, const std::string& hazard) {
    for (const Json& perk : _context.Dictionary("hazards")[hazard]["perks"].items())
      if (std::ranges::count(member.perks, perk.AsText())) return perk.AsText();
    return "";
  }
  RewardNode HazardBonus() { return GiveReagent(_rules["hazardBonus"].AsWhole()); }

  // Logs the room's hazards. Each hazard that isn't countered makes all skill checks cost more stamina.
  void FaceHazards() {
    HazardFlowArgs flow;
    for (const std::string& hazard : _run.hazards) {
      auto counters = [&](const Member& member) { return !PerkAgainst(member, hazard).empty(); };
      // One perk anywhere in the team is enough, even if its hero takes no check. With hazards A
      // and B and a perk against A only, A goes to `_forPerks`, and B adds 1 to `_activeHazards`.
      const bool isActive = !_team.countersAllHazards && std::ranges::none_of(_team.members, counters);
      flow.hazards.Set(hazard, isActive);
      _activeHazards += isActive;
      if (!isActive && !_team.countersAllHazards) _forPerks.push_back(hazard);
    }
    Log(LogTypes::hazard_flow, flow);
  }

  // Each hazard gives one bonus, at the first check of a hero whose perk counters it.
  void UsePerks(const Member& member, int32_t check) {
    // Walks through a copy, because the loop removes entries from `_forPerks`.
    for (const std::string& hazard : std::vector(_forPerks)) {
      const std::string perk = PerkAgainst(member, hazard);
      if (perk.empty()) continue;
      // Once removed, the hazard gives no second bonus to this hero or to another one.
      std::erase(_forPerks, hazard);
      Log(LogTypes::throw_bonus_from_hazard, ThrowHazardArgs{check, member.record.uid, perk, hazard});
      Log(LogTypes::add_bonus_rewards, AdditionalRewardArgs{check, {HazardBonus()}});
    }
  }

  // Takes a hero through one check: perks, result, reagents, luck and at last stamina. Since Tire
  // comes last, a hero who is injured by this check still keeps what he found in it.
  void TakeCheck(Member& member, int32_t check) {
    const CharacterToCheckArgs facing = Facing(member, check);
    const CheckDifficulty difficulty =
        CheckMaths::GetCheckDifficulty(facing.difficulty, facing.character_stat_value);
    UsePerks(member, check);
    Log(LogTypes::stat_check, StatCheckArgs{facing, _run.checks[size_t(check)].stat});
    // Only a hard check fails. It still goes through the reward formula, the luck draw and the
    // stamina cost below.
    _run.result.Set(check, difficulty != CheckDifficulty::hard);
    CheckDifficulty& worst = _worst[facing.character];
    // Compares the enumerators by their order, so `hard` must stay the greatest of them.
    worst = std::max(worst, difficulty);

    // Without the reagents from a consumable, which are logged at the end.
    const int32_t found = Found(facing, difficulty, false);
    // Two totals are kept, without and with the consumables' skills. CountFinds logs the
    // difference.
    _found += found;
    _foundWithConsumable += Found(facing, difficulty, true);
    Log(LogTypes::reagent_reward, ReagentRewardArgs{check, reagent(), found});
    TryLuck(member, facing);
    Tire(member.record, check, difficulty);
  }

  // Scales both amounts of the check's first reagent by the factors of the room and the team, and
  // rounds the outcome up, so 4.1 gives 5. The rounding is done for each check, not for the sum.
  int32_t Found(const CharacterToCheckArgs& facing, CheckDifficulty difficulty, bool withConsumable) const {
    const auto& [item, amount] = _run.checks[size_t(facing.check)].reagents.at(0);
    const double ofRoom = _room.DropFactor(item);
    const double ofTeam = _team.Factor(SkillFunc::modify_reagent_drop, withConsumable);
    return ToInt32(std::ceil(CheckMaths::CalculateStatCheckReward(
        facing.difficulty, facing.character_stat_value, difficulty, ofRoom * amount.at(0) * ofTeam,
        ofRoom * amount.at(1) * ofTeam)));
  }

  // A developer's probability replaces the computed chance only if it is above 0. A missing note
  // reads as 0 and changes nothing.
  double UnlessRigged(const char* what, double chance) const {
    const double rigged = _context.Notes(RiggedRuns)[std::to_string(_run.ident)][what].AsReal();
    return rigged > 0 ? rigged : chance;
  }

  // The chance grows with the hero's luck compared to the check's difficulty. With a base chance
  // of 0.5, luck 30 and difficulty 70, it is 0.5 * 30 / 100 = 0.15.
  void TryLuck(Member& member, const CharacterToCheckArgs& facing) {
    const double luck = member.record.stats[Stats::luck];
    const bool isLucky =
        Happens(UnlessRigged("luck", chances()["luck"].AsReal() * luck / (luck + facing.difficulty)));
    Log(LogTypes::throw_luck, ThrowLuckArgs{facing.check, facing.character, isLucky});
    if (isLucky)
      Log(LogTypes::add_rewards,
          AdditionalRewardArgs{facing.check,
                               {Give(FromJson<Reward>(_context.Fill(_rules["luckyFinds"][_run.dungeon])))}});
  }

  // A skill check costs the hero stamina. Without any, he is injured, and takes on no further checks.
  void Tire(RKTeamHero& hero, int32_t check, CheckDifficulty difficulty) {
    // Each active hazard adds 1 before the room's level scales the cost. A base of 10, two
    // hazards, 0.1 for each level and a minimum level of 5 give 12 * 1.5 = 18.
    const double cost = (_rules["stamina"][NameOf(difficulty)].AsReal() + _activeHazards) *
                        (1 + _rules["staminaPerLevel"].AsReal() * _room.Written("min_char_level"));
    // The hero can't spend more than he has. With 15 left and a cost of 18 he spends 15, ends at 0
    // and is injured.
    const int32_t before = hero.stamina, spent = std::min(before, ToInt32(cost));
    hero.stamina -= spent;
    hero.injury = hero.stamina <= 0;
    Log(LogTypes::spend_stamina,
        SpendStaminaArgs{check, hero.uid, before, hero.injury, spent, hero.stats[Stats::stamina]});
  }

  // Pays the reagents of the checks as a single reward. The log has already shown `_found`, so
  // only the surplus is logged: with 10 found, 12 with consumables and a final factor of 1.25, the
  // reward is 15 and the log adds 5.
  void CountFinds() {
    const int32_t all =
        ToInt32(std::ceil(_foundWithConsumable * _team.Factor(SkillFunc::modify_final_reagent_drop)));
    if (all > _found) Log(LogTypes::increase_reagents, IncreaseReagentsArgs{reagent(), _found, all - _found});
    if (all > 0) GiveReagent(all);
  }

  void ComeHome(Member& member) {
    RKTeamHero& hero = member.record;
    hero.exp = ToInt32(_room.characterExp());
    // An injury multiplies the rest on top of the team's factor: 600 * 0.8 * 1.5 = 720.
    hero.rest_duration = ToInt32(_room.restDuration() * _team.Factor(SkillFunc::modify_rest_duration) *
                                 (hero.injury ? _rules["injuredRest"].AsReal() : 1));
    // An injured hero's gear wears as after a hard check, however easy his checks were.
    const double wear =
        chances()["wear"][NameOf(hero.injury ? CheckDifficulty::hard : _worst[hero.uid])].AsReal() *
        _team.Factor(SkillFunc::modify_break_gear_modifier);
    // Each slot is drawn on its own. With a slot's chance of 0.05 and a wear of 2, the item breaks
    // with a probability of 0.1. A developer's probability replaces this product, not just the
    // slot's part.
    for (const auto& [slot, chance] : member.breakChances)
      if (Happens(UnlessRigged("break_gear", chance * wear))) hero.broken_gear.Set(slot, {"{}"});
    // The hero's record enters the run only here, so changes to it must come before.
    _run.team.characters.Set(hero.uid, hero);
  }

  RuleContext& _context;
  RKDungeonRun& _run;
  const Json& _rules;
  const Room _room;
  Team _team;
  std::vector<std::string> _forPerks;  // countered hazards whose bonus wasn't given yet
  // The two sums of finds are added up from the rounded results of the checks. Hazard bonuses and
  // lucky finds aren't part of them.
  int32_t _activeHazards = 0, _found = 0, _foundWithConsumable = 0;
  OrderedMap<uint32_t, CheckDifficulty> _worst;  // the hardest skill check of each hero
};

}  // namespace

// Works on its own copy of the offer, so the caller has to keep the returned run. The status says
// that the battle goes on, although the outcome is already settled when this returns.
RKDungeonRun PlayRun(RuleContext& context, RKDungeonRun run, const RKStartDungeonRunCommand& request) {
  run.status = DungeonRunStatus::in_battle;
  run.started_at = context.now();
  run.client_payload = request.client_payload;
  for (const std::string& item : request.consumable.value_or(std::vector<std::string>()))
    run.consumables.push_back({item, 1});
  // The expedition holds a reference to `run` and lives only for this statement, so the results
  // are in place before the return.
  Expedition(context, run, request).Play();
  return run;
}

}  // namespace demo
