/*
 * Drives one segment of a script. PlayScenarioSegment selects it, and UpdateScenario, called by
 * the service's TickTack, then fetches steps through GetCurrentStep until one has to wait. The
 * segment ends normally through Complete, early through ForceComplete, or through Drop, which
 * tells OnComplete's listeners nothing.
 */
#include "game/goals/scenario/Scenario.h"

#include "game/goals/quests/Quest.h"
#include "game/goals/scenario/BaseScenarioStep.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace goals {

Scenario::Scenario(ScenarioParser parser, std::shared_ptr<IMilestoneController> milestoneController,
                   std::string scenarioId, std::string path)
    : _scenarioParser(std::move(parser)),
      _milestoneController(std::move(milestoneController)),
      _scenarioId(std::move(scenarioId)),
      _path(std::move(path)) {
  if (const auto* quest = std::any_cast<QuestPtr>(_scenarioParser.context().Find(QuestConstants::QuestIdent)))
    _questName = (*quest)->ident();
}

void Scenario::PlayScenarioSegment(ScenarioSegmentType segment) {
  _activeScenarioSegment = segment;
  _currentScenarioStep = 0;
  _isComplete = false;
}

void Scenario::UpdateScenario() {
  // A completed step is finalised only in the next pass, by GetCurrentStep. If step 0 completes at
  // once and step 1 waits, the second pass finalises step 0, starts step 1 and returns.
  while (!_isComplete) {
    if (_milestoneController->isForceComplete) return ForceComplete();
    if (!_scenarioParser.HasSegment(_activeScenarioSegment)) {
      CustomLog::LogError(Format("{0}: there is no segment {1}", _path, _activeScenarioSegment));
      return Complete();
    }
    try {
      std::shared_ptr<IScenarioStep> step = GetCurrentStep();
      // A step can reach this scenario through its StepLine and end it while it executes; it must
      // not be updated after that.
      if (!step || _isComplete) return;
      step->UpdateStep();
      if (!step->isComplete()) return;
    } catch (const std::exception& error) {
      // The counter was already advanced when the failing step started, so its own index is one
      // lower.
      size_t line = _scenarioParser.LineInFile(_activeScenarioSegment, _currentScenarioStep - 1);
      CustomLog::LogError(Format("{0}:{1}: {2}", _path, line, error.what()));
      ReleaseStep();
    }
  }
}

std::shared_ptr<IScenarioStep> Scenario::GetCurrentStep() {
  if (_currentStep && !_currentStep->isComplete()) return _currentStep;
  // The step is taken out first, so it isn't finalised a second time if Finalize throws.
  if (std::shared_ptr<IScenarioStep> done = std::exchange(_currentStep, nullptr)) done->Finalize();
  if (_currentScenarioStep >= _scenarioParser.ScenarioStepsCount(_activeScenarioSegment)) {
    Complete();
    return nullptr;
  }

  // Advancing before the line is parsed makes an invalid line fail once; otherwise it would be
  // tried again endlessly.
  size_t index = _currentScenarioStep++;
  std::shared_ptr<IScenarioStep> step = _scenarioParser.GetScenarioStep(_activeScenarioSegment, index);
  // Set before Execute, so that ReleaseStep can release a step that throws there.
  _currentStep = step;
  // Asked anew for each step, because passing a milestone can end the skipping.
  bool skip = _milestoneController->Skip();
  CustomLog::Log(Format("Start scenario step ::{0}::{1}:: Quest::{2}:: Skip::{3}::", index, step->kind(),
                        _questName, skip));
  if (skip)
    step->Skip();
  else
    step->Execute();
  return step;
}

void Scenario::ReleaseStep() {
  if (std::shared_ptr<IScenarioStep> step = std::exchange(_currentStep, nullptr))
    CatchAndLog("the end of a script's step", [&] { step->Release(); });
  // Raised even if there was no step or its Release threw, since earlier steps may have left
  // something blocked.
  onDisturbed.Raise();
}

void Scenario::ForceComplete() {
  if (std::shared_ptr<IScenarioStep> step = _currentStep)
    CatchAndLog("the end of a script's step", [&] { step->Finalize(); });
  ReleaseStep();
  Complete();
}

void Scenario::Complete() {
  CustomLog::Log("Complete scenario:: " + _scenarioId + " Quest::" + _questName);
  // Set before the event, so that listeners already see the scenario as complete.
  _isComplete = true;
  OnComplete.Raise(_scenarioParser.context());
}

void Scenario::Drop() {
  // TickTack walks over a copy of its list, so a dropped scenario may still be updated; this flag
  // makes that call do nothing.
  _isComplete = true;
  ReleaseStep();
}

std::string Scenario::ToString() const {
  // The counter names the next step: while the step logged as 0 runs, this shows Step:1.
  return Format(R"("{0}" Step:{1} "{2}" Quest:"{3}" Skip={4})", _scenarioId, _currentScenarioStep,
                _currentStep ? _currentStep->kind() : "", _questName, _milestoneController->Skip());
}

}  // namespace goals
