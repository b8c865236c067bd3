#pragma once

#include "game/data/heroes/SkillTemplate.h"

namespace buffs {

// The owner of a skill: a character or, if `uid` is 0, a team or a whole run.
struct SkillSource {
  uint32_t uid = 0;
  SkillScope scope = SkillScope::Empty;

  bool SameAs(const SkillSource& other) const { return uid == other.uid && scope == other.scope; }
};

// The effect of a skill at one level. Effects are shared, and compared by their address.
struct SkillEffect {
  SkillSource source;
  SkillScope targetScope = SkillScope::Empty;
  SkillFunc func = SkillFunc::modify_stat;
  SkillEffectArgs args;
};

}  // namespace buffs
