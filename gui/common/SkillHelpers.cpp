/*
 * Looks up a skill in the library and turns the stored number of one level into the text that the
 * player reads. The number becomes a signed percentage or stays as it is, depending on the skill's
 * function, and is then put in front of each effect's name.
 */
#include "gui/common/SkillHelpers.h"

#include "core/container/LazyInjection.h"
#include "game/data/heroes/ISkillLibrary.h"
#include "game/economy/values/LogicCalculator.h"
#include "gui/localisation/Texts.h"
#include "libs/base/Numbers.h"

namespace gui {
namespace {

// Turns the null of a failed lookup into an exception, so the callers can use the result without a
// check.
const SkillTemplate& SkillOf(std::string_view skillId) {
  const SkillTemplate* skill = LazyInjection<ISkillLibrary>()->TryGetValue(skillId);
  if (!skill) throw ArgumentError(Format("There is no skill {0}", skillId), "skillId");
  return *skill;
}

}  // namespace

// Percents is the default: a new SkillFunc with plain numbers must be added here.
SkillValueType SkillHelpers::GetSkillValueType(const SkillTemplate& skill) {
  return skill.fn == SkillFunc::deactivate_hazzards ? SkillValueType::Value : SkillValueType::Percents;
}

SkillValueType SkillHelpers::GetSkillValueType(std::string_view skillId) {
  return GetSkillValueType(SkillOf(skillId));
}

int32_t SkillHelpers::GetSkillDescriptionValue(std::string_view skillId, int32_t level) {
  using economy::LogicCalculator;
  const SkillTemplate& skill = SkillOf(skillId);
  int32_t value = skill.levels.At(level).value;
  if (GetSkillValueType(skill) == SkillValueType::Value) return value;
  // The stored value is relative to Delimeter: a value equal to it gives a buff of 0.
  const int32_t buff[] = {0, value - int32_t(LogicCalculator::Delimeter())};
  // The sign is turned round, so a value whose buff percent is -10 is shown as 10. Halves go to
  // the even neighbour: 2.5 becomes 2.
  return -ToInt32(RoundToEven(float(LogicCalculator::CalculateBuffPercent(buff))));
}

std::string SkillHelpers::FromSkillValueToString(int32_t value, SkillValueType type) {
  // Only the plus must be added by hand: 10 gives "+10", 0 gives "0" and -5 gives "-5".
  return Localized(type == SkillValueType::Percents ? "skill/effect/value_percent" : "skill/effect/value",
                   Format(value >= 1 ? "+{0}" : "{0}", value));
}

std::string SkillHelpers::GetTitle(std::string_view skillId, int32_t level) {
  return Localized(SkillOf(skillId).levels.At(level).client.title);
}

std::vector<std::string> SkillHelpers::GetEffectLines(std::string_view skillId, int32_t level) {
  // This runs even if the level has no effects, in which case the list is empty.
  const std::string value = GetValueText(skillId, level);
  std::vector<std::string> lines;
  for (const std::string& key : SkillOf(skillId).levels.At(level).client.effect)
    lines.push_back(value + " " + Localized(key));
  return lines;
}

std::string SkillHelpers::GetEffectText(std::string_view skillId, int32_t level) {
  return Join(GetEffectLines(skillId, level), "\n");
}

}  // namespace gui
