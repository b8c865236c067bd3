#pragma once

#include <memory>
#include <string_view>

#include "game/goals/scenario/ScenarioContext.h"
#include "libs/base/Namespaces.h"

namespace goals {

class IScenarioStep;

// Makes the step of a line: `@guest = SpawnCustomerStep(guest_01, @door)`.
class IStepParser {
 public:
  virtual ~IStepParser() = default;
  // Never null: a line that is no step raises a FormatError. The context must outlive the step.
  virtual std::shared_ptr<IScenarioStep> GetScenarioStep(std::string_view stepLine,
                                                         ScenarioContext& bucketParameters) const = 0;
};

}  // namespace goals
