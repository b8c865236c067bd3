#pragma once

#include <memory>
#include <typeindex>
#include <unordered_map>
#include <vector>

#include "core/commands/BaseGoalTriggerCommand.h"

namespace goals {

class GoalBase;

// The registered goals of one GoalType, by the class of trigger that they wait for.
class GoalTriggerHandler {
 public:
  void RegisterGoal(const std::shared_ptr<GoalBase>& goal);
  // False when the goal wasn't registered.
  bool UnregisterGoal(const GoalBase& goal);
  // A goal that is registered during the call gets this trigger, too; one that is unregistered doesn't.
  void TryToUpdateGoalsBy(std::type_index triggerType, const IGoalTrigger& trigger);

 private:
  using Goals = std::vector<std::weak_ptr<GoalBase>>;
  void CloseGaps(Goals& goals) const;

  std::unordered_map<std::type_index, Goals> _registeredGoals;
  int _walks = 0;  // the running calls: goals dispatch triggers themselves
};

}  // namespace goals
