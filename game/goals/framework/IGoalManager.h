#pragma once

#include <memory>

#include "core/commands/payloads/goals/GoalEnums.h"

namespace goals {

class GoalBase;
class IGoal;

// Brings each trigger to the goals that wait for it, in the order they came. Goals belong to whoever made
// them: one that he drops is gone from here too. A reconnect ends none.
//
//   _goal = _goals.RegisterGoal(GoalType::Default, std::make_shared<HireHeroGoal>(requirements));
class IGoalManager {
 public:
  virtual ~IGoalManager() = default;

  // Returns the goal. One that is achieved already says so before that. Under another type than its trigger's
  // it never moves.
  virtual std::shared_ptr<IGoal> RegisterGoal(GoalType goalType, std::shared_ptr<GoalBase> goal) = 0;
  virtual void UnregisterGoal(GoalType goalType, IGoal& goal) = 0;
};

}  // namespace goals
