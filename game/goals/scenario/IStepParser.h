#pragma once

#include <memory>
#include <string_view>

#include "game/goals/scenario/ScenarioContext.h"
#include "libs/base/Namespaces.h"

namespace goals {

class IScenarioStep;

// Creates the step for a line like `@guest = SpawnCustomerStep(guest_01, @door)`.
class IStepParser {
 public:
  virtual ~IStepParser() = default;
  // Never null: throws a FormatError if the line isn't a valid step. The context must exist as long as the
  // step.
  virtual std::shared_ptr<IScenarioStep> GetScenarioStep(std::string_view stepLine,
                                                         ScenarioContext& bucketParameters) const = 0;
};

}  // namespace goals
