#pragma once

#include <memory>
#include <span>

#include "game/buffs/SkillEffect.h"
#include "libs/base/Event.h"

namespace heroes {

using buffs::SkillEffect;
using buffs::SkillSource;
using SkillEffectPtr = std::shared_ptr<const SkillEffect>;

// What skills act on: a character, or a team of characters.
class ISkillTarget {
 public:
  virtual bool CheckSkillCondition(const SkillCondition& condition) const = 0;
  virtual void ExecuteSkillEffect(const SkillEffect& skillEffect) = 0;
  virtual void RemoveSkillEffect(const SkillEffect& skillEffect) = 0;

 protected:
  ~ISkillTarget() = default;
};

// A skill of a character or a team, at one of its levels.
class CharacterSkill {
 public:
  // Empty if the skill has no such level.
  static std::optional<CharacterSkill> Create(SkillSource source, const SkillTemplate& template_,
                                              int32_t level);
  std::optional<CharacterSkill> GetNextLevel() const {
    return Create(_effect->source, *_template, _level + 1);
  }

  const std::string& name() const { return _template->name; }
  int32_t level() const { return _level; }
  const std::optional<SkillCondition>& condition() const { return _template->cond; }
  const SkillEffectPtr& effect() const { return _effect; }
  const SkillClient& skillClient() const { return _effect->args.client; }
  // The effect's factor in percent: 20 for a factor of 1.2, and -10 for 0.9.
  double percentsValue() const;

  bool isActive = false;  // whether the skill's condition was met at the last check

 private:
  CharacterSkill(const SkillTemplate& template_, int32_t level, SkillEffectPtr effect)
      : _template(&template_), _level(level), _effect(std::move(effect)) {}

  const SkillTemplate* _template;
  int32_t _level;
  SkillEffectPtr _effect;
};

// The skills of a character or a team, and all effects that act on it, including those of others' skills.
class SkillContainer {
 public:
  // `target` owns the container.
  SkillContainer(ISkillTarget& target, SkillSource source) : _target(&target), _source(source) {}
  explicit SkillContainer(SkillSource source) : _source(source) {}

  // Raised only for the effects of this container's own skills, so that the team can share them.
  Event<const SkillEffectPtr&> onSkillEffectAdded, onSkillEffectRemoved;

  const std::vector<CharacterSkill>& skills() const { return _skills; }
  const std::vector<SkillEffectPtr>& effects() const { return _effects; }

  // If the skill is there already, only its level changes. Unknown skills and levels are logged as errors.
  void AddSkill(std::string_view skillName, int32_t level);
  // Starts the effects of skills whose conditions are met now, and ends the others.
  void CheckSkillEffects();

  void AddEffect(SkillEffectPtr effect);
  void RemoveEffect(SkillEffectPtr effect);
  void ClearOuterEffects();

  // Returns the effects whose targets are all in `scopes`.
  std::vector<SkillEffectPtr> GrabEffectsForScope(SkillScope scopes) const;
  bool IsFromTheSameSource(const SkillSource& source) const { return _source.SameAs(source); }
  // Whether an effect of this kind has a factor below 1.
  bool HasNegativeFuncFor(SkillFunc func) const;

 private:
  ISkillTarget* _target = nullptr;
  SkillSource _source;
  std::vector<CharacterSkill> _skills;
  std::vector<SkillEffectPtr> _effects;
};

struct SkillExtensions {
  static Stats CombineInMask(std::span<const Stats> stats);
};

}  // namespace heroes
