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

// Creates the goals for the objectives of quests. Each goal begins with the progress that the player already
// has.
class QuestsObjectivesGoalManager final {
 public:
  QuestsObjectivesGoalManager(IGoalManager& goalManager, economy::ICounterService& counterService,
                              player::IPlayerManager& playerManager,
                              shop::IShopBuilderManager& shopBuilderManager,
                              heroes::ICharacterManager& characterManager);

  // Returns the objective's goal. The caller must keep it alive. Returns null if the objective is invalid, or
  // if its type is scenario_ended, which needs no goal. For the type battle_pass_claimed_day, an empty or
  // unknown `item` is set to "free".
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
