#pragma once

#include <memory>
#include <typeindex>

#include "core/commands/BaseGoalTriggerCommand.h"
#include "core/commands/payloads/goals/GoalRequirements.h"
#include "game/goals/framework/IGoal.h"

namespace goals {

// The part of a goal that doesn't depend on the type of its trigger. Create goals with std::make_shared,
// because a goal keeps itself alive while it calls its listeners.
class GoalBase : public IGoal, public std::enable_shared_from_this<GoalBase> {
 public:
  int32_t goal() const override { return _goal; }
  int32_t currentProgress() const override { return _currentProgress; }
  int32_t startProgress() const override { return _startProgress; }
  bool achieved() const override { return CheckAchievedInternal(_currentProgress); }
  GoalStrategy strategy() const override { return _strategy; }

  // Sets a new target and the current progress.
  void UpdateRequirements(const GoalRequirements& requirements);

  // The functions up to OnUnregistered are for the IGoalManager. `trigger` must have the type that
  // GetGoalClassGenericTypeForTrigger returns.
  virtual std::type_index GetGoalClassGenericTypeForTrigger() const = 0;
  void Update(const IGoalTrigger& trigger);
  void UpdateState() { FireEventsIfAchieved(); }
  virtual void OnRegistered() {}
  virtual void OnUnregistered() {}

 protected:
  GoalBase(const GoalRequirements& requirements, GoalStrategy strategy);

  // SetProgress and AddProgress limit the progress to the range of int32_t.
  void SetProgress(int64_t progress);
  void AddProgress(int64_t amount);

  bool CheckAchievedInternal(int32_t localProgress) const;
  void FireEventsIfAchieved();
  virtual void OnAchieved() {}

 private:
  // Updates the progress. Returns false if the trigger isn't relevant for this goal.
  virtual bool Hear(const IGoalTrigger& trigger) = 0;

  int32_t _goal, _currentProgress, _startProgress = 0;
  GoalStrategy _strategy;
};

// A goal that is updated by one class of triggers.
template <std::derived_from<IGoalTrigger> Trigger>
class Goal : public GoalBase {
 public:
  explicit Goal(const GoalRequirements& requirements, GoalStrategy strategy = GoalStrategy::default_)
      : GoalBase(requirements, strategy) {}

  std::type_index GetGoalClassGenericTypeForTrigger() const final { return typeid(Trigger); }

 protected:
  virtual bool CanBeUpdateBy(const Trigger&) const { return true; }
  virtual void UpdateCurrentProgress(const Trigger& trigger) = 0;

 private:
  bool Hear(const IGoalTrigger& any) final {
    const auto& trigger = static_cast<const Trigger&>(any);
    if (!CanBeUpdateBy(trigger)) return false;
    UpdateCurrentProgress(trigger);
    return true;
  }
};

}  // namespace goals
