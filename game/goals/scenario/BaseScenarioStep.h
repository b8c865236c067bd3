#pragma once

#include <memory>
#include <string>

#include "game/goals/scenario/ScenarioContext.h"
#include "libs/base/Namespaces.h"
#include "libs/base/Ref.h"

namespace goals {

class IMilestoneController;
class Scenario;

// What one line of a script does. It gets Execute, or Skip while its play hurries to a milestone; then
// UpdateStep once a frame until it is complete; then Finalize. An error in any of them drops the line.
class IScenarioStep {
 public:
  virtual ~IScenarioStep() = default;

  virtual bool isComplete() const = 0;
  virtual void Skip() = 0;
  virtual void Execute() = 0;
  virtual void Finalize() = 0;
  virtual void UpdateStep() = 0;
  // Called when the play goes on or ends without this step: removes whatever it has put in the player's way.
  virtual void Release() = 0;

  virtual const std::string& kind() const = 0;  // its name in the script
};

// What a step knows of its line and its play.
struct StepLine {
  static constexpr const char *MilestonesKey = "@milestones", *ScenarioKey = "@scenario";

  ScenarioContext& context;
  std::string outputKey;  // empty: the result goes nowhere
  std::string kind;

  // Both raise an error outside a play.
  IMilestoneController& milestones() const;
  Scenario& scenario() const;

  void Store(std::any result) const;
  // An empty Ref is stored without its type, so that it can be passed on as any kind.
  template <class T>
  void Store(const Ref<T>& result) const {
    Store(result ? std::any(result) : std::any());
  }
};

// Unless a step says otherwise it is complete when it is skipped, and does nothing else. Its listeners and
// callbacks end with it.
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
