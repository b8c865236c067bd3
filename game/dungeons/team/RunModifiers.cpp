#include "game/dungeons/team/RunModifiers.h"

#include "game/economy/values/LogicCalculator.h"

namespace dungeons {

double RunModifiers::ProductOf(SkillFunc func) const {
  double product = 1;
  for (const heroes::SkillEffectPtr& effect : effects())
    if (effect->func == func) product *= effect->args.value / economy::LogicCalculator::Delimeter();
  return product;
}

// If several effects counter hazards, only the last one is used.
int32_t RunModifiers::additionalDeactivateHazards() const {
  int32_t count = 0;
  for (const heroes::SkillEffectPtr& effect : effects())
    if (effect->func == SkillFunc::deactivate_hazzards) count = effect->args.value;
  return count;
}

}  // namespace dungeons
