/*
 * Looks up step factories by name and wraps plain functions as steps. A FunctionStep calls its
 * function in Execute and again in each UpdateStep until the function returns true, which
 * completes the step.
 */
#include "game/goals/scenario/StepCatalogue.h"

namespace goals {
namespace {

class FunctionStep final : public BaseScenarioStep {
 public:
  FunctionStep(StepLine line, bool completesWhenSkipped, std::function<bool(const StepLine&)> isDone)
      : BaseScenarioStep(std::move(line)),
        _completesWhenSkipped(completesWhenSkipped),
        _isDone(std::move(isDone)) {}

  void Execute() override { UpdateStep(); }
  void Skip() override {
    if (_completesWhenSkipped)
      Complete();
    else
      Execute();
  }
  void UpdateStep() override {
    // Without the first test, an action would run again if UpdateStep came after completion.
    if (!isComplete() && _isDone(_line)) Complete();
  }

 private:
  bool _completesWhenSkipped;
  std::function<bool(const StepLine&)> _isDone;
};

}  // namespace

auto StepCatalogue::Find(std::string_view name) const -> const Factory* {
  auto found = _factories.find(name);
  return found == _factories.end() ? nullptr : &found->second;
}

auto StepCatalogue::Until(StepLine line, WhenSkipped whenSkipped, std::function<bool(const StepLine&)> isDone)
    -> Step {
  return std::make_shared<FunctionStep>(std::move(line), whenSkipped == WhenSkipped::completes,
                                        std::move(isDone));
}

}  // namespace goals
