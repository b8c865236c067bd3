#pragma once

#include <memory>
#include <string>

#include "core/commands/payloads/goals/GoalRequirements.h"

namespace economy {
class ICounterService;
}
namespace heroes {
class ICharacterManager;
}
namespace player {
class IPlayerManager;
}
namespace shop {
class IShopBuilderManager;
}

namespace goals {

class GoalBase;
class IGoal;
class IGoalManager;

// Finds the goal for an objective of a quest, and where it starts: a local objective at its own counter, any
// other at what the player has done and owns.
class QuestsObjectivesGoalManager final {
 public:
  QuestsObjectivesGoalManager(IGoalManager& goalManager, economy::ICounterService& counterService,
                              player::IPlayerManager& playerManager,
                              shop::IShopBuilderManager& shopBuilderManager,
                              heroes::ICharacterManager& characterManager);

  // The goal is the caller's. Null for the end of a scenario, and, with an error in the log, for an objective
  // that makes no sense. For an objective about claimed days, `item` is set to the track that counts.
  std::shared_ptr<IGoal> RegisterGaol(const std::string& questIdent, QuestObjective& questObjective);
  void UnRegisterGaol(IGoal& goal);

 private:
  std::shared_ptr<GoalBase> CreateGoal(const std::string& questIdent, QuestObjective& objective);
  GoalRequirements ExperienceToLevel(const QuestObjective& objective);
  int64_t CountExtensions();
  int64_t CountPerks();

  IGoalManager& _goalManager;
  economy::ICounterService& _counterService;
  player::IPlayerManager& _playerManager;
  shop::IShopBuilderManager& _shopBuilderManager;
  heroes::ICharacterManager& _characterManager;
};

}  // namespace goals
