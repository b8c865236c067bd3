#pragma once

#include "game/goals/scenario/IMilestoneController.h"
#include "game/goals/scenario/IScenarioService.h"
#include "game/goals/scenario/ScenarioParser.h"

namespace goals {

// One play of a segment: a step at a time, and as many in a frame as complete at once. A line that fails is
// logged with its place and left out, so that the later ones still bring the story to its end.
class Scenario final : public IScenario, public Tracked {
 public:
  // `path` is that of the script, for the log.
  Scenario(ScenarioParser parser, std::shared_ptr<IMilestoneController> milestoneController,
           std::string scenarioId, std::string path);

  // A line was left out, or the play is cut short. What an earlier step has put in the player's way must go
  // now, because the line that should remove it may never run.
  Event<> onDisturbed;

  void PlayScenarioSegment(ScenarioSegmentType segment);
  void UpdateScenario();
  bool IsComplete() const { return _isComplete; }
  void SetCompletedFlag() { OnCompletedFlag.Raise(); }
  void Complete();
  // Ends the play without reporting it as complete.
  void Drop();

  std::string ToString() const;

 private:
  // Returns the current step, and starts the next one if need be; null at the end.
  std::shared_ptr<IScenarioStep> GetCurrentStep();
  void ReleaseStep();
  void ForceComplete();

  ScenarioParser _scenarioParser;
  std::shared_ptr<IMilestoneController> _milestoneController;
  std::string _scenarioId, _path, _questName = "null";
  std::shared_ptr<IScenarioStep> _currentStep;
  ScenarioSegmentType _activeScenarioSegment = ScenarioSegmentType::unknown;
  size_t _currentScenarioStep = 0;  // the next to start
  bool _isComplete = false;
};

}  // namespace goals
