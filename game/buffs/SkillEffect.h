#pragma once

#include "game/data/heroes/SkillTemplate.h"

namespace buffs {

// Whose skill it is: a character's, or with uid 0 a team's or a run's.
struct SkillSource {
  uint32_t uid = 0;
  SkillScope scope = SkillScope::Empty;

  bool SameAs(const SkillSource& other) const { return uid == other.uid && scope == other.scope; }
};

// What a skill does at one level. It is shared, and known by this very object.
struct SkillEffect {
  SkillSource source;
  SkillScope targetScope = SkillScope::Empty;
  SkillFunc func = SkillFunc::modify_stat;
  SkillEffectArgs args;
};

}  // namespace buffs
