#pragma once

#include "core/commands/payloads/goals/GoalEnums.h"
#include "libs/base/Event.h"

namespace goals {

// Counts something that the player does, up to a target.
class IGoal : public Tracked {
 public:
  virtual ~IGoal() = default;

  // Raised when the goal is achieved and, while it stays so, after each trigger that counts for it.
  Event<IGoal&> onGoalAchieved;
  // Raised when the progress or the target has changed.
  Event<IGoal&> onUpdated;

  virtual int32_t goal() const = 0;
  virtual int32_t currentProgress() const = 0;
  // The progress when the current target was set; 0 for the first target.
  virtual int32_t startProgress() const = 0;
  virtual bool achieved() const = 0;
  virtual GoalStrategy strategy() const = 0;
};

}  // namespace goals
