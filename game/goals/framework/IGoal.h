#pragma once

#include "core/commands/payloads/goals/GoalEnums.h"
#include "libs/base/Event.h"

namespace goals {

// Counts something that the player does, towards a target.
class IGoal : public Tracked {
 public:
  virtual ~IGoal() = default;

  // Raised again for every trigger that an achieved goal accepts.
  Event<IGoal&> onGoalAchieved;
  // The progress has changed, or there is a new target.
  Event<IGoal&> onUpdated;

  virtual int32_t goal() const = 0;
  virtual int32_t currentProgress() const = 0;
  // The progress at which the goal got its latest target; 0 for the first.
  virtual int32_t startProgress() const = 0;
  virtual bool achieved() const = 0;
  virtual GoalStrategy strategy() const = 0;
};

}  // namespace goals
