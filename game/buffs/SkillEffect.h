#pragma once

#include "game/data/heroes/SkillTemplate.h"

namespace buffs {

// The owner of a skill: the character with this `uid`. If `uid` is 0, the skill belongs to the team in a
// dungeon, or to the whole dungeon run.
struct SkillSource {
  uint32_t uid = 0;
  SkillScope scope = SkillScope::Empty;

  bool SameAs(const SkillSource& other) const { return uid == other.uid && scope == other.scope; }
};

// The effect of a skill at one level. Effects are compared by address: two objects with the same values are
// different effects.
struct SkillEffect {
  SkillSource source;
  SkillScope targetScope = SkillScope::Empty;
  SkillFunc func = SkillFunc::modify_stat;
  SkillEffectArgs args;
};

}  // namespace buffs
