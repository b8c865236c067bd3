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

// One play of one segment, as its caller sees it.
class IScenario {
 public:
  virtual ~IScenario() = default;

  Event<> OnCompletedFlag;  // the script says that its story is told; it may go on
  Event<ScenarioContext&> OnComplete;
};

// Plays the scripts that lead the story.
class IScenarioService {
 public:
  virtual ~IScenarioService() = default;

  // Adds somebody whom a script has brought in; he leaves at a reconnect.
  virtual void AddScenarioCustomer(Ref<customers::CustomerView> view) = 0;
  // Null when there is no such script. Nothing runs before the next frame.
  virtual std::shared_ptr<IScenario> PlayScenario(
      ScenarioSegmentType segmentType, const std::string& scenarioId,
      std::shared_ptr<ScenarioContext> context,
      std::shared_ptr<IMilestoneController> milestoneController) = 0;
  // For developers: a line for each play, with the step that it stands at.
  virtual std::string ToString() const = 0;
};

}  // namespace goals
