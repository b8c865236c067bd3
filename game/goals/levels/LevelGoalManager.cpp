/*
 * Keeps one level goal for each ident and makes sure that the goals in _levelGoals are also
 * registered with the goal manager. Subclasses and owners call CreateGoal when an entity appears
 * and UpdateGoal when its level has changed. A reconnect empties the map, so the goals must then
 * be created again.
 */
#include "game/goals/levels/LevelGoalManager.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "game/goals/framework/IGoalManager.h"
#include "game/goals/levels/LevelGoals.h"

namespace goals {

LevelGoalManager::LevelGoalManager(GoalType goalType, IGoalManager& goalManager,
                                   IRKCommandDispatcher& dispatcher)
    : _goalType(goalType), _goalManager(goalManager) {
  dispatcher.onPreSync.Add(this, &LevelGoalManager::OnReconnect);
}

std::shared_ptr<IGoal> LevelGoalManager::GetLevelGoal(std::string_view ident) const {
  const Kept* kept = _levelGoals.Find(ident);
  return kept ? kept->goal : nullptr;
}

void LevelGoalManager::Keep(const std::string& ident, Ref<ILevelUpAbleEntity> entity,
                            const std::function<std::shared_ptr<GoalBase>()>& create) {
  // The same entity keeps its goal object, so listeners that were added to it stay connected. Only
  // the target and the progress are read again.
  if (const Kept* kept = _levelGoals.Find(ident); kept && kept->entity == entity)
    return kept->goal->UpdateRequirements(CreateGoalRequirment(*entity));
  DropGoal(ident);
  // The goal must be in _levelGoals first: registering it may raise the level, which calls UpdateGoal.
  std::shared_ptr<GoalBase> goal = create();
  _levelGoals.Set(ident, {entity, goal});
  _goalManager.RegisterGoal(_goalType, goal);
}

void LevelGoalManager::UpdateGoal(std::string_view ident) {
  const Kept* kept = _levelGoals.Find(ident);
  // At the highest level there is no next level, so the goal keeps its last target.
  if (kept && kept->entity && kept->entity->levels().TryGetLevelAfter(kept->entity->level()))
    kept->goal->UpdateRequirements(CreateGoalRequirment(*kept->entity));
}

void LevelGoalManager::DropGoal(std::string_view ident) {
  std::shared_ptr<IGoal> goal = GetLevelGoal(ident);
  // The local pointer keeps the goal alive after Remove, for the unregistering. It is null only
  // when Remove finds nothing, and then it isn't used.
  if (_levelGoals.Remove(ident)) _goalManager.UnregisterGoal(_goalType, *goal);
}

void LevelGoalManager::OnReconnect() {
  // The map is already empty when the first goal is unregistered. The old map lives until the loop
  // ends and keeps the goals alive for these calls.
  for (const auto& [ident, kept] : std::exchange(_levelGoals, {}))
    _goalManager.UnregisterGoal(_goalType, *kept.goal);
}

}  // namespace goals
