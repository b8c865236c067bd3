#pragma once

#include <memory>
#include <string>

#include "game/goals/scenario/ScenarioContext.h"
#include "game/goals/scenario/ScenarioSegmentType.h"
#include "libs/base/Event.h"

namespace customers {
class CustomerView;
}

namespace goals {

class IMilestoneController;

// A running segment of a script: `main`, `success` or `fail`.
class IScenario {
 public:
  virtual ~IScenario() = default;

  // Raised by the step ScenarioCompletedStep, even if further steps follow. This meets the quest's objective
  // scenario_ended.
  Event<> OnCompletedFlag;
  Event<ScenarioContext&> OnComplete;
};

// Runs the scripts of the story.
class IScenarioService {
 public:
  virtual ~IScenarioService() = default;

  // Adds a customer whom a script has created. He is removed at a reconnect.
  virtual void AddScenarioCustomer(Ref<customers::CustomerView> view) = 0;
  // Starts a segment of a script in the next frame. Returns null if there is no such script.
  virtual std::shared_ptr<IScenario> PlayScenario(
      ScenarioSegmentType segmentType, const std::string& scenarioId,
      std::shared_ptr<ScenarioContext> context,
      std::shared_ptr<IMilestoneController> milestoneController) = 0;
  // For developers: a line for each running script, with its current step.
  virtual std::string ToString() const = 0;
};

}  // namespace goals
