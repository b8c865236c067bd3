#pragma once

#include "game/data/heroes/SkillTemplate.h"

namespace buffs {

// The owner of a skill: the character with this `uid` or, if it is 0, the team in a dungeon or the whole run.
struct SkillSource {
  uint32_t uid = 0;
  SkillScope scope = SkillScope::Empty;

  bool SameAs(const SkillSource& other) const { return uid == other.uid && scope == other.scope; }
};

// The effect of a skill at one level. Effects are compared by address, not by their values.
struct SkillEffect {
  SkillSource source;
  SkillScope targetScope = SkillScope::Empty;
  SkillFunc func = SkillFunc::modify_stat;
  SkillEffectArgs args;
};

}  // namespace buffs
