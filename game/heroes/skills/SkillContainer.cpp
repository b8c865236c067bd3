/*
 * Turns skills into effects on a target. AddSkill() builds a skill from the library's template and
 * stores it, then CheckSkillEffects() compares each condition with the skill's last state and
 * passes changes to AddEffect() or RemoveEffect(). These two keep the effect list, tell the
 * target, and raise events for effects of the container's own source. Effects from other sources
 * can enter the same list through AddEffect(), and ClearOuterEffects() drops them again.
 */
#include "game/heroes/skills/SkillContainer.h"

#include <algorithm>

#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "game/data/heroes/ISkillLibrary.h"
#include "game/economy/values/LogicCalculator.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace heroes {

using economy::LogicCalculator;

std::optional<CharacterSkill> CharacterSkill::Create(SkillSource source, const SkillTemplate& template_,
                                                     int32_t level) {
  const SkillEffectArgs* args = template_.levels.Find(level);
  if (!args) return std::nullopt;
  return CharacterSkill(template_, level,
                        std::make_shared<SkillEffect>(source, template_.scope, template_.fn, *args));
}

double CharacterSkill::percentsValue() const {
  const double one = LogicCalculator::Delimeter();
  return (_effect->args.value - one) * 100 / one;
}

// ---- skills

void SkillContainer::AddSkill(std::string_view skillName, int32_t level) {
  const SkillTemplate* template_ = TheGame::ioc().Require<ISkillLibrary>()[skillName];
  if (!template_) return;
  std::optional<CharacterSkill> skill = CharacterSkill::Create(_source, *template_, level);
  // Returns before anything is changed, so a skill that is already held keeps its old level.
  if (!skill) return CustomLog::LogError(Format("Skill {0} has no level {1}", skillName, level));

  // The new copy starts inactive. The old level's effect is therefore removed here, and the check
  // below starts the new one if its condition is met.
  if (auto held = std::ranges::find(_skills, skillName, &CharacterSkill::name); held != _skills.end())
    RemoveEffect(std::exchange(*held, *skill).effect());
  else
    _skills.push_back(*skill);
  CheckSkillEffects();
}

void SkillContainer::CheckSkillEffects() {
  // Loops by index, because a listener may add another skill.
  for (size_t i = 0; i < _skills.size(); ++i) {
    CharacterSkill& skill = _skills[i];
    // A skill without a condition, or a container without a target, counts as met.
    const bool holds = !skill.condition() || !_target || _target->CheckSkillCondition(*skill.condition());
    // The new state is stored before any effect is sent out, so a nested check from a listener
    // doesn't start the same effect twice. `skill` may dangle after the calls below, if the list
    // has grown, and must not be used after them.
    if (std::exchange(skill.isActive, holds) == holds) continue;
    if (holds)
      AddEffect(skill.effect());
    else
      RemoveEffect(skill.effect());
  }
}

// ---- effects

void SkillContainer::AddEffect(SkillEffectPtr effect) {
  if (IsFromTheSameSource(effect->source)) onSkillEffectAdded.Raise(effect);
  // Compares pointers, not contents: two equal effects in separate objects are both kept. The
  // event above is raised even for an effect that is already held.
  if (std::ranges::count(_effects, effect)) return;
  _effects.push_back(effect);
  if (_target) _target->ExecuteSkillEffect(*effect);
}

void SkillContainer::RemoveEffect(SkillEffectPtr effect) {
  if (IsFromTheSameSource(effect->source)) onSkillEffectRemoved.Raise(effect);
  // The target is told only if the effect was really in the list, and only after it has left it.
  if (std::erase(_effects, effect) && _target) _target->RemoveSkillEffect(*effect);
}

void SkillContainer::ClearOuterEffects() {
  // Loops over a copy, because RemoveEffect() erases from _effects.
  for (const SkillEffectPtr& effect : std::vector(_effects))
    if (!IsFromTheSameSource(effect->source)) RemoveEffect(effect);
}

std::vector<SkillEffectPtr> SkillContainer::GrabEffectsForScope(SkillScope scopes) const {
  std::vector<SkillEffectPtr> within;
  // The scope's bits must be a subset of `scopes`: binary 01 fits into 11, but 11 doesn't fit into
  // 01.
  for (const SkillEffectPtr& effect : _effects)
    if ((effect->targetScope & scopes) == effect->targetScope) within.push_back(effect);
  return within;
}

bool SkillContainer::HasNegativeFuncFor(SkillFunc func) const {
  return std::ranges::any_of(_effects, [&](const SkillEffectPtr& effect) {
    return effect->func == func && effect->args.value < LogicCalculator::Delimeter();
  });
}

Stats SkillExtensions::CombineInMask(std::span<const Stats> stats) {
  Stats mask = Stats::none;
  for (Stats stat : stats) mask = mask | stat;
  return mask;
}

}  // namespace heroes
