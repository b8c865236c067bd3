/*
 * Gives steps typed access to the script's variables. ScenarioService::PlayScenario stores the
 * milestone controller and the scenario under their reserved keys before any step runs.
 */
#include "game/goals/scenario/BaseScenarioStep.h"

#include "game/goals/scenario/Scenario.h"
#include "libs/base/Text.h"

namespace goals {
namespace {

template <class Pointer>
auto& Reserved(const ScenarioContext& context, const char* key) {
  // The stored type must match Pointer exactly. For another type, any_cast on a pointer gives null
  // instead of throwing, so this case ends in the same error as an empty pointer.
  const auto* found = std::any_cast<Pointer>(context.Find(key));
  if (!found || !*found) throw InvalidOperationError(Format("Parameter {0} not found", key));
  return **found;
}

}  // namespace

IMilestoneController& StepLine::milestones() const {
  return Reserved<std::shared_ptr<IMilestoneController>>(context, MilestonesKey);
}

Scenario& StepLine::scenario() const { return Reserved<Ref<Scenario>>(context, ScenarioKey); }

void StepLine::Store(std::any result) const {
  if (!outputKey.empty()) context.Set(outputKey, std::move(result));
}

}  // namespace goals
