#pragma once

#include "core/commands/payloads/heroes/DungeonPayloads.h"
#include "game/data/heroes/HeroEnums.h"

namespace demo {

class RuleContext;

// The characters who go on a dungeon run. Their stats are the same as in the preparation window: the sum of
// level, ranks and gear, multiplied by the team's skills. Buffs on stats and skills with conditions aren't
// supported: the data has none.
struct Team {
  struct Member {
    payloads::RKTeamHero record;  // with his stats, and with full stamina
    std::vector<int32_t> checks;
    std::vector<std::string> perks;
    OrderedMap<uint32_t, double> breakChances;  // for each slot of his gear, the chance that it breaks
  };
  struct Skill {
    data::SkillFunc func;
    double factor;
    std::vector<data::Stats> stats;
    uint32_t onlyFor;  // a member's uid; 0: all members
    bool isOfConsumable;
  };

  // Raises a KeyNotFoundError if the player doesn't have one of the characters.
  Team(RuleContext& context, const payloads::RKStartDungeonRunCommand& request);

  std::vector<Member> members;
  std::vector<Skill> skills;
  bool hasFreeSkip = false, countersAllHazards = false;  // given by the run's consumables

  double Factor(data::SkillFunc func, bool withConsumable = true) const;
  // The member who takes on this skill check, or null.
  Member* At(int32_t check);
};

}  // namespace demo
