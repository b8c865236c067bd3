/*
 * Holds the progress of a goal, compares it with the target and tells the listeners. Triggers and
 * new requirements both change the progress first, then raise onUpdated, then check whether the
 * goal is achieved. Being achieved is computed each time and not remembered, so onGoalAchieved can
 * be raised repeatedly.
 */
#include "game/goals/framework/Goal.h"

#include <algorithm>

#include "libs/base/Numbers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace goals {

GoalBase::GoalBase(const GoalRequirements& requirements, GoalStrategy strategy)
    : _goal(requirements.goalCount), _currentProgress(requirements.currentProgress), _strategy(strategy) {}

void GoalBase::UpdateRequirements(const GoalRequirements& requirements) {
  // A listener may release the last outside pointer to this goal; this copy keeps the object valid
  // until the function returns.
  std::shared_ptr<GoalBase> alive = shared_from_this();
  _goal = requirements.goalCount;
  _startProgress = _currentProgress = requirements.currentProgress;
  onUpdated.Raise(*this);
  FireEventsIfAchieved();
}

void GoalBase::Update(const IGoalTrigger& trigger) {
  std::shared_ptr<GoalBase> alive = shared_from_this();
  int32_t before = _currentProgress;
  if (!Hear(trigger)) return;
  // An unchanged progress raises no onUpdated, but the check below still runs for every relevant
  // trigger.
  if (_currentProgress != before) onUpdated.Raise(*this);
  FireEventsIfAchieved();
}

void GoalBase::SetProgress(int64_t progress) {
  _currentProgress = int32_t(std::clamp<int64_t>(progress, INT32_MIN, INT32_MAX));
}
// Adding 100 to 2147483640 stops at 2147483647 instead of wrapping to a negative number.
void GoalBase::AddProgress(int64_t amount) { SetProgress(AddSaturating(_currentProgress, amount)); }

// With a goal of 5, a progress of 5 passes for default_ only, 4 for less and 6 for more.
bool GoalBase::CheckAchievedInternal(int32_t localProgress) const {
  switch (_strategy) {
    case GoalStrategy::default_:
      return localProgress >= _goal;
    case GoalStrategy::less:
      return localProgress < _goal;
    case GoalStrategy::more:
      return localProgress > _goal;
  }
  CustomLog::LogError(Format("unexpected goal strategy {0}", _strategy));
  return false;
}

void GoalBase::FireEventsIfAchieved() {
  if (!achieved()) return;
  std::shared_ptr<GoalBase> alive = shared_from_this();
  // The subclass reacts before the listeners do, so they see the state it leaves.
  OnAchieved();
  onGoalAchieved.Raise(*this);
}

}  // namespace goals
