#pragma once

#include "game/heroes/skills/SkillContainer.h"

namespace dungeons {

// How a team's skills and consumable item change a run. The modifiers are factors: 1 changes nothing.
class IRunModifiers {
 public:
  virtual const std::vector<heroes::SkillEffectPtr>& effects() const = 0;
  virtual double restDurationModifier() const = 0;
  virtual double runDurationModifier() const = 0;
  virtual double checkDropModifier() const = 0;
  virtual double finalDropModifier() const = 0;
  // How many hazards are countered in addition to those that the characters' perks counter.
  virtual int32_t additionalDeactivateHazards() const = 0;

 protected:
  ~IRunModifiers() = default;
};

class RunModifiers final : public IRunModifiers {
 public:
  heroes::SkillContainer container{{.scope = SkillScope::Run}};

  const std::vector<heroes::SkillEffectPtr>& effects() const override { return container.effects(); }
  double restDurationModifier() const override { return ProductOf(SkillFunc::modify_rest_duration); }
  double runDurationModifier() const override { return ProductOf(SkillFunc::modify_duration); }
  double checkDropModifier() const override { return ProductOf(SkillFunc::modify_reagent_drop); }
  double finalDropModifier() const override { return ProductOf(SkillFunc::modify_final_reagent_drop); }
  int32_t additionalDeactivateHazards() const override;

 private:
  double ProductOf(SkillFunc func) const;
};

}  // namespace dungeons
