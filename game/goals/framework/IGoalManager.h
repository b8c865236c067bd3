#pragma once

#include <memory>

#include "core/commands/payloads/goals/GoalEnums.h"

namespace goals {

class GoalBase;
class IGoal;

// Passes each trigger on to the goals that wait for it, in the order in which they were registered. The
// caller owns the goal: keep the result of RegisterGoal, because the manager doesn't keep goals alive. Goals
// stay registered after a reconnect.
//
//   _goal = _goals.RegisterGoal(GoalType::Default, std::make_shared<HireHeroGoal>(requirements));
class IGoalManager {
 public:
  virtual ~IGoalManager() = default;

  // Returns `goal`. If it is already achieved, its listeners are called first. `goalType` must be the type of
  // the goal's triggers (see GoalManager.cpp), otherwise the goal is never updated.
  virtual std::shared_ptr<IGoal> RegisterGoal(GoalType goalType, std::shared_ptr<GoalBase> goal) = 0;
  virtual void UnregisterGoal(GoalType goalType, IGoal& goal) = 0;
};

}  // namespace goals
