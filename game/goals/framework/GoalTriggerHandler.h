#pragma once

#include <memory>
#include <typeindex>
#include <unordered_map>
#include <vector>

#include "core/commands/BaseGoalTriggerCommand.h"

namespace goals {

class GoalBase;

// The registered goals of one GoalType, by the class of their triggers.
class GoalTriggerHandler {
 public:
  void RegisterGoal(const std::shared_ptr<GoalBase>& goal);
  // Returns false if the goal wasn't registered.
  bool UnregisterGoal(const GoalBase& goal);
  // Updates all goals for this class of triggers, also those that are registered during the call, but not
  // those that are unregistered before their turn.
  void TryToUpdateGoalsBy(std::type_index triggerType, const IGoalTrigger& trigger);

 private:
  using Goals = std::vector<std::weak_ptr<GoalBase>>;
  void CloseGaps(Goals& goals) const;

  std::unordered_map<std::type_index, Goals> _registeredGoals;
  int _walks = 0;  // the depth of nested calls of TryToUpdateGoalsBy, which a goal can cause
};

}  // namespace goals
