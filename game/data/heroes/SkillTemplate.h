#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/data/PriceContainer.h"
#include "game/data/Stats.h"
#include "game/data/heroes/HeroEnums.h"
#include "game/data/library/LibraryEntry.h"

namespace data {

struct SkillConditionArgs {
  Filters filter;
  FIELDS(filter)
};

struct SkillCondition {
  SkillConditionFunc fn = SkillConditionFunc::has_gear;
  SkillConditionArgs args;
  FIELDS(fn, args)
};

struct SkillClient {
  std::string title, description;
  std::vector<std::string> effect;
  FIELDS(title, description, effect)
};

// The effect of a skill at one level.
struct SkillEffectArgs {
  std::vector<Stats> stat;
  int32_t value = 0;
  SkillClient client;
  FIELDS(stat, value, client)
};

// A skill of a character or a consumable. It has an effect during dungeon runs.
struct SkillTemplate : LibraryEntry {
  SkillFunc fn = SkillFunc::modify_stat;
  SkillScope scope = SkillScope::Empty;
  std::optional<SkillCondition> cond;  // nullopt: the skill always has an effect
  OrderedMap<int32_t, SkillEffectArgs> levels;
  FIELDS(fn, scope, cond, levels)
};

}  // namespace data
