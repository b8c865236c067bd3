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

  // Creates or updates the entity's goal. If another entity has a goal with this ident, that is replaced.
  template <class GoalClass, class Entity, class Service>
  void CreateGoal(const std::string& ident, Entity& entity, Service& service) {
    Keep(ident, &entity, [&] { return std::make_shared<GoalClass>(&entity, service); });
  }
  // Must be called when the entity's level has changed. Sets the goal's target for the next level, if any.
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
