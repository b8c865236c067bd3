/*
 * Keeps weak pointers to goals in one list per trigger class and updates a list when its trigger
 * arrives. Goals may register, unregister or send further triggers during an update, so entries
 * are only emptied at first and removed once no walk is running.
 */
#include "game/goals/framework/GoalTriggerHandler.h"

#include "game/goals/framework/Goal.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace goals {

void GoalTriggerHandler::RegisterGoal(const std::shared_ptr<GoalBase>& goal) {
  Goals& goals = _registeredGoals[goal->GetGoalClassGenericTypeForTrigger()];
  // Expired entries are cleared just before the list would have to grow: with 8 of 8 places used
  // and 3 expired, the new goal fits without a reallocation.
  if (goals.size() == goals.capacity()) CloseGaps(goals);
  goals.push_back(goal);
}

bool GoalTriggerHandler::UnregisterGoal(const GoalBase& goal) {
  auto goals = _registeredGoals.find(goal.GetGoalClassGenericTypeForTrigger());
  if (goals == _registeredGoals.end()) {
    CustomLog::LogError(Format("can not find registered goals for trigger of {0}", NameOfType(typeid(goal))));
    return false;
  }
  for (std::weak_ptr<GoalBase>& known : goals->second)
    if (known.lock().get() == &goal) {
      // Erasing the entry would shift the later ones, and a running walk would skip a goal.
      known.reset();
      return true;
    }
  return false;
}

void GoalTriggerHandler::TryToUpdateGoalsBy(std::type_index triggerType, const IGoalTrigger& trigger) {
  auto found = _registeredGoals.find(triggerType);
  if (found == _registeredGoals.end()) return;
  // This reference survives nested registrations, since an unordered_map doesn't move its elements
  // when it grows.
  Goals& goals = found->second;

  ++_walks;
  // The index and the fresh size() allow for goals added by Update, which could invalidate
  // iterators. The locked pointer keeps the goal alive during its turn.
  for (size_t i = 0; i < goals.size(); ++i)
    if (std::shared_ptr<GoalBase> goal = goals[i].lock())
      CatchAndLog("a goal", [&] { goal->Update(trigger); });
  // This must be reached after every walk, because a count left above 0 would stop CloseGaps for
  // all lists.
  --_walks;
  CloseGaps(goals);
}

void GoalTriggerHandler::CloseGaps(Goals& goals) const {
  if (_walks == 0) std::erase_if(goals, [](const auto& goal) { return goal.expired(); });
}

}  // namespace goals
