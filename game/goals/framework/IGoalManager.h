#pragma once

#include <memory>

#include "core/commands/payloads/goals/GoalEnums.h"

namespace goals {

class GoalBase;
class IGoal;

// Brings each trigger to the goals that wait for it, in the order they came. A goal belongs to the code that
// registered it: when that drops it, it is gone from here, too. A reconnect ends no goal.
//
//   _goal = _goals.RegisterGoal(GoalType::Default, std::make_shared<HireHeroGoal>(requirements));
class IGoalManager {
 public:
  virtual ~IGoalManager() = default;

  // Returns the goal. A goal that is achieved already calls its listeners before this returns. It only
  // progresses when `goalType` is the type of its trigger.
  virtual std::shared_ptr<IGoal> RegisterGoal(GoalType goalType, std::shared_ptr<GoalBase> goal) = 0;
  virtual void UnregisterGoal(GoalType goalType, IGoal& goal) = 0;
};

}  // namespace goals
