/*
 * Registers the goal manager under its interface and the level managers under their own classes,
 * so callers must request those by class. The goal manager is also listed as a subscriber from the
 * start.
 */
#include "game/goals/GoalServices.h"

#include "core/commands/SubscriberList.h"
#include "core/container/IIoC.h"
#include "game/goals/framework/GoalManager.h"
#include "game/goals/levels/LevelGoalManagers.h"

namespace goals {

void GoalServices::RegisterServices(core::IIoC& ioc) {
  ioc.Register<IGoalManager, GoalManager>();
  ioc.Register<BlueprintGoalManager, BlueprintGoalManager>();
  ioc.Register<WorkerLevelGoalManager, WorkerLevelGoalManager>();
  ioc.Register<PlayerLevelGoalManager, PlayerLevelGoalManager>();
}

void RegisterGoalSubscribers(commands::SubscriberList& list) { list.AtStart<IGoalManager, GoalManager>(); }

}  // namespace goals
