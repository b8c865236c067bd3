// Steps that save the script's milestones, report that it is completed, or end it early.
#include "game/goals/scenario/Scenario.h"
#include "game/goals/scenario/StepCatalogue.h"
#include "libs/logging/CustomLog.h"

namespace goals {
namespace {

void Milestone(const StepLine& line, std::string id) { line.milestones().AddMilestone(id); }
void RemoveMilestones(const StepLine& line) { line.milestones().RemoveAllMileStones(); }
void ScenarioCompletedStep(const StepLine& line) { line.scenario().SetCompletedFlag(); }
// Only sets a flag on the milestone controller; the step itself completes at once like the others
// here.
void ScenarioForceCompleteStep(const StepLine& line) { line.milestones().isForceComplete = true; }
void DebugMessageStep(const StepLine&, std::string message) { CustomLog::Log(message); }

}  // namespace

// No action here passes a WhenSkipped, so all of them also run while a script skips. A Milestone
// line that is passed again adds its id again, and RemoveMilestones clears the milestones again.
void RegisterFlowSteps(StepCatalogue& steps) {
  steps.AddAction("Milestone", Milestone);
  steps.AddAction("RemoveMilestones", RemoveMilestones);
  steps.AddAction("ScenarioCompletedStep", ScenarioCompletedStep);
  steps.AddAction("ScenarioForceCompleteStep", ScenarioForceCompleteStep);
  steps.AddAction("DebugMessageStep", DebugMessageStep);
}

}  // namespace goals
