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

// Registers one goal for each entity of a kind. All goals are removed at each connect, before the player's
// state is updated.
class LevelGoalManager : public ILevelGoalManager, public Tracked {
 public:
  LevelGoalManager(GoalType goalType, IGoalManager& goalManager, IRKCommandDispatcher& dispatcher);

  std::shared_ptr<IGoal> GetLevelGoal(std::string_view ident) const override;

  // If the entity already has a goal, that is updated. If another entity had this ident before, its goal is
  // replaced.
  template <class GoalClass, class Entity, class Service>
  void CreateGoal(const std::string& ident, Entity& entity, Service& service) {
    Keep(ident, &entity, [&] { return std::make_shared<GoalClass>(&entity, service); });
  }
  // Must be called when the level has changed. At the last level the goal isn't changed.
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
