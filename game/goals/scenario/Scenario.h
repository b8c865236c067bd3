#pragma once

#include "game/goals/scenario/IMilestoneController.h"
#include "game/goals/scenario/IScenarioService.h"
#include "game/goals/scenario/ScenarioParser.h"

namespace goals {

// A running segment of a script. Its steps run one after the other, several in one frame if they complete at
// once. If a step fails, an error is logged with its line number, and the next step starts.
class Scenario final : public IScenario, public Tracked {
 public:
  // `path` is the script's path, for error messages.
  Scenario(ScenarioParser parser, std::shared_ptr<IMilestoneController> milestoneController,
           std::string scenarioId, std::string path);

  // Raised if a step has failed, or if the script ends early. Earlier steps may have blocked the screen, and
  // the steps that unblock it may never run. So listeners must unblock it.
  Event<> onDisturbed;

  void PlayScenarioSegment(ScenarioSegmentType segment);
  void UpdateScenario();
  bool IsComplete() const { return _isComplete; }
  void SetCompletedFlag() { OnCompletedFlag.Raise(); }
  void Complete();
  // Ends the script without raising OnComplete.
  void Drop();

  std::string ToString() const;

 private:
  // Returns the current step. If that step is complete, starts the next one and returns it. Null at the end
  // of the segment.
  std::shared_ptr<IScenarioStep> GetCurrentStep();
  void ReleaseStep();
  void ForceComplete();

  ScenarioParser _scenarioParser;
  std::shared_ptr<IMilestoneController> _milestoneController;
  std::string _scenarioId, _path, _questName = "null";
  std::shared_ptr<IScenarioStep> _currentStep;
  ScenarioSegmentType _activeScenarioSegment = ScenarioSegmentType::unknown;
  size_t _currentScenarioStep = 0;  // the next step to start
  bool _isComplete = false;
};

}  // namespace goals
