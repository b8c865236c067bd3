#pragma once

#include <functional>
#include <string>

#include "core/commands/payloads/goals/GoalEnums.h"
#include "game/goals/levels/ILevelGoalManager.h"
#include "libs/base/OrderedMap.h"
#include "libs/base/Ref.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace data {
class ILevelUpAbleEntity;
}

namespace goals {

class GoalBase;
class IGoalManager;

// All goals are removed at each connect, before the services receive the player's new state.
class LevelGoalManager : public ILevelGoalManager, public Tracked {
 public:
  LevelGoalManager(GoalType goalType, IGoalManager& goalManager, IRKCommandDispatcher& dispatcher);

  std::shared_ptr<IGoal> GetLevelGoal(std::string_view ident) const override;

  // Creates the entity's goal, or updates it if it exists. If another entity has a goal with the same ident,
  // the new goal replaces that goal.
  template <class GoalClass, class Entity, class Service>
  void CreateGoal(const std::string& ident, Entity& entity, Service& service) {
    Keep(ident, &entity, [&] { return std::make_shared<GoalClass>(&entity, service); });
  }
  // Must be called when the entity's level has changed: sets the goal's target to the experience for the next
  // level. If there is no next level, the goal stays as it is.
  void UpdateGoal(std::string_view ident);
  void DropGoal(std::string_view ident);

 private:
  struct Kept {
    Ref<ILevelUpAbleEntity> entity;
    std::shared_ptr<GoalBase> goal;
  };

  void Keep(const std::string& ident, Ref<ILevelUpAbleEntity> entity,
            const std::function<std::shared_ptr<GoalBase>()>& create);
  void OnReconnect();

  GoalType _goalType;
  IGoalManager& _goalManager;
  OrderedMap<std::string, Kept> _levelGoals;
};

}  // namespace goals
