#pragma once

#include "core/commands/payloads/heroes/DungeonPayloads.h"
#include "game/data/heroes/HeroEnums.h"

namespace demo {

class RuleContext;

// The characters who go on a run, as they were last reported. Their stats are those that the preparation
// window shows: from level, ranks and gear, times the team's skills. The town's data has no buffs on stats,
// and no skills with conditions.
struct Team {
  struct Member {
    payloads::RKTeamHero record;  // with his stats, and all his stamina
    std::vector<int32_t> checks;
    std::vector<std::string> perks;
    OrderedMap<uint32_t, double> breakChances;  // of what he wears, by slot
  };
  struct Skill {
    data::SkillFunc func;
    double factor;
    std::vector<data::Stats> stats;
    uint32_t onlyFor;  // a member's uid; 0 is all
    bool isOfConsumable;
  };

  // A character whom the player doesn't have raises a KeyNotFoundError.
  Team(RuleContext& context, const payloads::RKStartDungeonRunCommand& request);

  std::vector<Member> members;
  std::vector<Skill> skills;
  bool hasFreeSkip = false, countersAllHazards = false;  // from its consumables

  double Factor(data::SkillFunc func, bool withConsumable = true) const;
  // The member who takes on this check, or null.
  Member* At(int32_t check);
};

}  // namespace demo
