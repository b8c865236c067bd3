/*
 * Gives each kind of levelled entity a manager that turns the events of its service into level
 * goals. Four of them inherit the storage of goals from LevelGoalManager and look goals up by the
 * entity's ident. The one for characters instead owns two such stores and looks goals up by uid.
 * All take their service by reference, so the services must outlive them.
 */
#pragma once

#include <vector>

#include "core/events/TavrekEventWrapper.h"
#include "game/goals/levels/LevelGoalManager.h"
#include "libs/base/Event.h"

namespace core {
class IIoC;
}
namespace craft {
class BlueprintItem;
class IBlueprintManager;
}  // namespace craft
namespace dungeons {
class Dungeon;
class IDungeonManager;
}  // namespace dungeons
namespace heroes {
class Character;
class ICharacterManager;
}  // namespace heroes
namespace player {
class IPlayerManager;
class IWorkerService;
class PlayerModel;
class Worker;
}  // namespace player

// The ILevelGoalManagers for the player, workers, blueprints, dungeons and characters.
namespace goals {

// Holds a single goal, so callers can use GetGoal without knowing the player's ident.
class PlayerLevelGoalManager final : public LevelGoalManager {
 public:
  PlayerLevelGoalManager(player::IPlayerManager& player, IGoalManager& goalManager,
                         IRKCommandDispatcher& dispatcher);

  Event<> onReady;  // raised at each connect, after the player's new goal was created
  // Looks the goal up at each call. Fetch it again after onReady instead of keeping an old one,
  // because a reconnect replaces it.
  std::shared_ptr<IGoal> GetGoal() const;

 private:
  void OnPlayerInited(player::PlayerModel& model);
  void OnPlayerLevelUp(player::PlayerModel& model);

  // Used to find the player's ident in GetGoal, and passed to the goal as the service that
  // receives the experience.
  player::IPlayerManager& _player;
};

// Has no handler for level changes, because the inherited UpdateGoal is connected to that event
// directly.
class WorkerLevelGoalManager final : public LevelGoalManager {
 public:
  WorkerLevelGoalManager(player::IWorkerService& workers, IGoalManager& goalManager,
                         IRKCommandDispatcher& dispatcher);

 private:
  void OnWorkersUnlocked(const std::vector<player::Worker*>& workers);

  player::IWorkerService& _workers;
};

// The only one of these managers that also drops single goals, namely those of disabled
// blueprints.
class BlueprintGoalManager final : public LevelGoalManager {
 public:
  BlueprintGoalManager(craft::IBlueprintManager& blueprints, IGoalManager& goalManager,
                       IRKCommandDispatcher& dispatcher);

 private:
  using Blueprint = std::shared_ptr<craft::BlueprintItem>;
  void OnBlueprintsUnlocked(const std::vector<Blueprint>& blueprints);
  void OnBlueprintLevelChanged(const Blueprint& blueprint);
  // After this, GetLevelGoal returns null for the blueprint until it is reported as unlocked
  // again.
  void OnBlueprintDisabled(const Blueprint& blueprint);

  craft::IBlueprintManager& _blueprints;
};

// Differs from the managers above in the type under which its goals are registered, which must fit
// the dungeon's experience trigger.
class DungeonGoalManager final : public LevelGoalManager {
 public:
  DungeonGoalManager(dungeons::IDungeonManager& dungeons, IGoalManager& goalManager,
                     IRKCommandDispatcher& dispatcher);

 private:
  void OnDungeonUnlocked(const std::vector<std::shared_ptr<dungeons::Dungeon>>& dungeons);
  void OnDungeonLevelChanged(const std::shared_ptr<dungeons::Dungeon>& dungeon);

  dungeons::IDungeonManager& _dungeons;
};

// Heroes and champions have separate goals, because a hero and a champion can have the same uid.
class CharactersLevelGoalManager final : public Tracked {
 public:
  CharactersLevelGoalManager(heroes::ICharacterManager& characters, IGoalManager& goalManager,
                             IRKCommandDispatcher& dispatcher);

  // Null if no hero with this uid was unlocked since the last connect.
  auto GetHeroGoal(uint32_t uid) const { return _heroLevelGoals.GetLevelGoal(std::to_string(uid)); }
  auto GetChampionGoal(uint32_t uid) const { return _championLevelGoals.GetLevelGoal(std::to_string(uid)); }

 private:
  // The three templates are defined in the .cpp file and can be used only there.
  template <class Kind>
  void Follow(TavrekEventWrapper<const std::vector<std::shared_ptr<Kind>>&>& onUnlocked,
              TavrekEventWrapper<const std::shared_ptr<Kind>&>& onLevelChanged);
  template <class Kind>
  void OnUnlocked(const std::vector<std::shared_ptr<Kind>>& characters);
  template <class Kind>
  void OnLevelChanged(const std::shared_ptr<Kind>& character);
  // Returns one of the two members below, so the reference is valid as long as this object.
  LevelGoalManager& GoalsOf(const heroes::Character& character);

  heroes::ICharacterManager& _characters;
  // Each of the two listens for reconnects itself and then removes its own goals, so this class
  // needs no handler for that.
  LevelGoalManager _championLevelGoals, _heroLevelGoals;
};

// Called at each connect, before the services receive the player's state: the managers must hear of it.
void CreateLevelGoalManagers(IIoC& ioc);

}  // namespace goals
