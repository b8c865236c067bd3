/*
 * Turns the player's choice of heroes, champions and consumables into a team that is ready for a
 * dungeon run. The constructor first collects the skills of consumables and champions in one list,
 * and only then computes the stats, because one member's skill can change the stats of the others.
 * Afterwards Factor multiplies the skills that serve one purpose, and At finds who takes a check.
 */
#include "demo/rules/dungeons/Team.h"

#include <algorithm>

#include "core/commands/payloads/heroes/HeroPayloads.h"
#include "demo/rules/Messages.h"
#include "libs/base/Numbers.h"
#include "libs/base/Text.h"

namespace demo {

namespace {

using namespace payloads;

// An `owner` of 0 marks a skill that comes from a consumable, so a champion's skill must be given
// a uid other than 0. In `onlyFor`, 0 means the whole team. With a delimiter of 1000, a value of
// 1200 becomes the factor 1.2.
Team::Skill SkillOf(RuleContext& context, const Json& name, const Json& level, uint32_t owner) {
  const Json& skill = context.Dictionary("skills")[name.AsText()];
  // The level may be written as text or as a number, but the key has to be text.
  const Json& effect = skill["levels"][level.isText() ? level.AsText() : level.ToText()];
  return {.func = FromJson<SkillFunc>(skill["fn"]),
          .factor = effect["value"].AsReal() / context.Dictionary("settings")["global_delimiter"].AsReal(),
          .stats = FromJson<std::vector<Stats>>(effect["stat"]),
          .onlyFor = FromJson<SkillScope>(skill["scope"]) == SkillScope::Character ? owner : 0,
          .isOfConsumable = owner == 0};
}

// Makes a member of the team from his saved record. The stat `primary` is the main stat of his class.
class Recruit {
 public:
  Recruit(RuleContext& context, const RKStartDungeonRunCommand::Character& wish) : _context(context) {
    member.checks = wish.checks;
    if (wish.type == CharacterType::champion)
      Read(Kept<RKSyncChampionsCommand>(context).data.At(wish.uid));
    else
      Read(Kept<RKSyncHeroesCommand>(context).data.At(wish.uid));
  }

  Team::Member member;
  // By name: a higher rank's skill replaces a lower one's.
  OrderedMap<std::string, Team::Skill> skills;

  // Multiplies each stat by the skills that fit it, and converts to a whole number once at the
  // end: 100 * 1.2 * 1.1 gives 132. It overwrites the stats, so a second call would apply the
  // skills twice.
  void Apply(const std::vector<Team::Skill>& all) {
    for (auto& [stat, value] : member.record.stats) {
      double factor = 1;
      for (const Team::Skill& skill : all)
        if (skill.func == SkillFunc::modify_stat && (!skill.onlyFor || skill.onlyFor == member.record.uid) &&
            std::ranges::count(skill.stats, stat, [&](Stats named) { return Meant(named); }))
          factor *= skill.factor;
      value = ToInt32(value * factor);
    }
    // Taken after the skills, so the hero sets out with his full raised stamina.
    member.record.stamina = member.record.stats[Stats::stamina];
  }

 private:
  Stats Meant(Stats stat) const { return stat == Stats::primary ? _mainStat : stat; }
  void Add(const Json& stats) {
    for (const auto& [stat, value] : FromJson<OrderedMap<Stats, int32_t>>(stats))
      member.record.stats[Meant(stat)] += value;
  }

  // Must come before other calls of Add: it replaces the whole record, and sets `_mainStat`, which
  // Add needs to resolve `primary`.
  void Begin(const RKCharacter& character, const std::string& class_, const Json& written) {
    member.record = {
        .type = character.type, .uid = character.uid, .class_ = class_, .level = int32_t(character.level)};
    _mainStat = FromJson<Stats>(written["main_stat"]);
    Add(written["levels"][std::to_string(character.level)]["stats"]);
  }

  void Read(const RKHero& hero) {
    Begin(hero, hero.class_, _context.Dictionary("classes")[hero.class_]);
    for (const auto& [slot, item] : hero.gear) {
      const Json& written = _context.Dictionary("inv_items")[item.ident]["rarity"][item.rarity];
      Add(written["stats"]);
      // Written in percent: 5 becomes 0.05.
      member.breakChances.Set(slot, written["breakdown_chance"].AsReal() / 100);
    }
    for (const auto& [slot, perk] : hero.perks) member.perks.push_back(perk.value);
  }

  // Adds up the stat changes of the ranks from 1 to the champion's own. The ranks must go upwards,
  // so that a later skill overwrites the earlier one of the same name. No gear or perks are read,
  // so a champion breaks nothing and counters no hazard through a perk.
  void Read(const RKChampion& champion) {
    const Json& written = _context.Dictionary("champions")[champion.class_];
    Begin(champion, champion.class_, written);
    for (int32_t rank = 1; rank <= champion.rank; ++rank) {
      const Json& updates = written["ranks"][std::to_string(rank)]["update_self"];
      for (const Json& change : updates["action_change_stats"].items())
        Add(Json::Object{{change["args"]["type"].AsText(), change["value"]}});
      for (const Json& learnt : updates["action_add_skill"].items())
        skills.Set(learnt["args"]["name"].AsText(),
                   SkillOf(_context, learnt["args"]["name"], learnt["args"]["level"], champion.uid));
    }
  }

  RuleContext& _context;
  Stats _mainStat = Stats::none;
};

}  // namespace

Team::Team(RuleContext& context, const RKStartDungeonRunCommand& request) {
  for (const std::string& item : request.consumable.value_or(std::vector<std::string>())) {
    const Json& extra = context.Dictionary("misc_items")[item]["extra"];
    const std::string& type = extra["type"].AsText();
    hasFreeSkip |= type == "free_skip_run";
    countersAllHazards |= type == "deactivate_hazzards";
    if (type == "spawn_skill")
      skills.push_back(SkillOf(context, extra["args"]["item"], extra["args"]["level"], 0));
  }

  std::vector<Recruit> recruits;
  // The reference from `emplace_back` is valid only until the next recruit is added, so the skills
  // are copied right away.
  for (const auto& wish : request.team)
    for (const auto& [name, skill] : recruits.emplace_back(context, wish).skills) skills.push_back(skill);
  for (Recruit& recruit : recruits) {
    recruit.Apply(skills);
    members.push_back(recruit.member);
  }
}

// Without a matching skill the product stays 1, which changes nothing.
double Team::Factor(SkillFunc func, bool withConsumable) const {
  double product = 1;
  for (const Skill& skill : skills)
    if (skill.func == func && (withConsumable || !skill.isOfConsumable)) product *= skill.factor;
  return product;
}

// If two members claim the same check, the earlier one in the team gets it. The pointer leads into
// `members`, and is valid while that list isn't changed.
Team::Member* Team::At(int32_t check) {
  for (Member& member : members)
    if (std::ranges::count(member.checks, check)) return &member;
  return nullptr;
}

}  // namespace demo
