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

// One registered goal for each entity of a kind. All end before each first sync.
class LevelGoalManager : public ILevelGoalManager, public Tracked {
 public:
  LevelGoalManager(GoalType goalType, IGoalManager& goalManager, IRKCommandDispatcher& dispatcher);

  std::shared_ptr<IGoal> GetLevelGoal(std::string_view ident) const override;

  // An entity that has its goal already keeps it; a new one of the same ident replaces the old.
  template <class GoalClass, class Entity, class Service>
  void CreateGoal(const std::string& ident, Entity& entity, Service& service) {
    Keep(ident, &entity, [&] { return std::make_shared<GoalClass>(&entity, service); });
  }
  // Call it when the level has changed. At the last level the goal stays as it is.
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
