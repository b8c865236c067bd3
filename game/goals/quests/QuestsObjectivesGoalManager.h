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

// Creates the goals for the objectives of quests, with their current progress. The progress of most local
// objectives is their own counter. For others it is the total that the player has done or owns.
class QuestsObjectivesGoalManager final {
 public:
  QuestsObjectivesGoalManager(IGoalManager& goalManager, economy::ICounterService& counterService,
                              player::IPlayerManager& playerManager,
                              shop::IShopBuilderManager& shopBuilderManager,
                              heroes::ICharacterManager& characterManager);

  // The caller owns the goal. Returns null for the objective "scenario_ended", which needs no goal, and for
  // invalid objectives, with an error in the log. For objectives about claimed days of the battle pass,
  // `item` is set to the track that is counted.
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
