/*
 * Declares the goal manager, which keeps one GoalTriggerHandler per GoalType and forwards each
 * bound trigger command to the matching one.
 */
#pragma once

#include <array>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "game/goals/framework/GoalTriggerHandler.h"
#include "game/goals/framework/IGoalManager.h"

namespace goals {

// Receives the triggers, which are commands, and passes them on to the registered goals.
class GoalManager final : public IGoalManager, public BaseRKCommandSubscriber {
 public:
  GoalManager(IRKCommandDispatcher& dispatcher, IIoC& ioc);
  static void BindHandlers(Handlers& on);

  std::shared_ptr<IGoal> RegisterGoal(GoalType goalType, std::shared_ptr<GoalBase> goal) override;
  void UnregisterGoal(GoalType goalType, IGoal& goal) override;

 private:
  template <GoalType goalType, class... Triggers>
  static void Bind(Handlers& on);
  template <GoalType goalType, class Trigger>
  void OnTrigger(const Trigger& trigger) {
    // The key is the static type Trigger. It must equal the type the goal reports, because Goal
    // casts the trigger to that type without a check.
    HandlerOf(goalType).TryToUpdateGoalsBy(typeid(Trigger), trigger);
  }
  GoalTriggerHandler& HandlerOf(GoalType goalType);
  void OnPreSync();

  IIoC& _ioc;
  // HandlerOf indexes this array by the enumeration's value, so a new GoalType needs a larger
  // size.
  std::array<GoalTriggerHandler, 3> _goalHandlers;  // by GoalType
};

}  // namespace goals
