#pragma once

#include <memory>
#include <string>

#include "game/goals/scenario/ScenarioContext.h"
#include "libs/base/Namespaces.h"
#include "libs/base/Ref.h"

namespace goals {

class IMilestoneController;
class Scenario;

// A step of a script: each line is one step. Its functions are called in this order:
//
//   1. Execute, or Skip while the script skips to the last saved milestone
//   2. UpdateStep, at once and then in every frame until the step is complete
//   3. Finalize
//
// If one of them throws, an error is logged, and the script goes on with the next step.
class IScenarioStep {
 public:
  virtual ~IScenarioStep() = default;

  virtual bool isComplete() const = 0;
  virtual void Skip() = 0;
  virtual void Execute() = 0;
  virtual void Finalize() = 0;
  virtual void UpdateStep() = 0;
  // Called if the step is dropped before it is complete. Must remove everything that blocks the player.
  virtual void Release() = 0;

  virtual const std::string& kind() const = 0;  // the step's name in the script
};

// A step's line in the script, and the script's variables (`context`).
struct StepLine {
  static constexpr const char *MilestonesKey = "@milestones", *ScenarioKey = "@scenario";

  ScenarioContext& context;
  std::string outputKey;  // the variable for the step's result; empty: it isn't stored
  std::string kind;

  // Both functions throw if no script was started with `context`.
  IMilestoneController& milestones() const;
  Scenario& scenario() const;

  void Store(std::any result) const;
  // An empty Ref is stored without its type, so that it can be passed on as a Ref of any type.
  template <class T>
  void Store(const Ref<T>& result) const {
    Store(result ? std::any(result) : std::any());
  }
};

// The base of all steps. By default, Skip completes the step, and the other functions do nothing.
class BaseScenarioStep : public IScenarioStep, public Tracked {
 public:
  explicit BaseScenarioStep(StepLine line) : _line(std::move(line)) {}

  bool isComplete() const final { return _isComplete; }
  void Skip() override { Complete(); }
  void Execute() override {}
  void Finalize() override {}
  void UpdateStep() override {}
  void Release() override {}
  const std::string& kind() const final { return _line.kind; }

 protected:
  void Complete() { _isComplete = true; }

  const StepLine _line;

 private:
  bool _isComplete = false;
};

}  // namespace goals
