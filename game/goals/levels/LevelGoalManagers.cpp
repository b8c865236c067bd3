/*
 * Connects the services that own levelled entities to the level goals. Each manager listens to its
 * service from its constructor on: an unlock event leads to CreateGoal, a level event to
 * UpdateGoal. The goal that is created gets the same service, so experience from triggers flows
 * back into it, and the service's level event then moves the target on. CreateLevelGoalManagers
 * must run before the services report their entities, otherwise these events are missed.
 */
#include "game/goals/levels/LevelGoalManagers.h"

#include "core/container/IIoC.h"
#include "game/craft/blueprints/IBlueprintManager.h"
#include "game/dungeons/IDungeonManager.h"
#include "game/goals/levels/LevelGoals.h"
#include "game/heroes/ICharacterManager.h"
#include "game/player/IPlayerManager.h"
#include "game/player/PlayerModel.h"
#include "game/player/workers/IWorkerService.h"
#include "game/player/workers/Worker.h"

namespace goals {

namespace {
constexpr auto Persistent = TavrekEventListenerStrategy::Persistent;
}

// ---- the player

PlayerLevelGoalManager::PlayerLevelGoalManager(player::IPlayerManager& player, IGoalManager& goalManager,
                                               IRKCommandDispatcher& dispatcher)
    : LevelGoalManager(GoalType::Default, goalManager, dispatcher), _player(player) {
  // The first event creates the goal and the second one moves its target, so both are needed to
  // follow the player over more than one level.
  player.onPlayerInited.Add(this, &PlayerLevelGoalManager::OnPlayerInited);
  player.onPlayerLevelUp.Add(this, &PlayerLevelGoalManager::OnPlayerLevelUp);
}

std::shared_ptr<IGoal> PlayerLevelGoalManager::GetGoal() const {
  // Null until OnPlayerInited has created the goal, and again between a reconnect and the next
  // OnPlayerInited.
  return GetLevelGoal(_player.GetPlayer().ident());
}

void PlayerLevelGoalManager::OnPlayerInited(player::PlayerModel& model) {
  // The goal must exist before onReady is raised, so that listeners can fetch it with GetGoal.
  CreateGoal<PlayerLevelGoal>(model.ident(), model, _player);
  onReady.Raise();
}

void PlayerLevelGoalManager::OnPlayerLevelUp(player::PlayerModel& model) { UpdateGoal(model.ident()); }

// ---- workers

WorkerLevelGoalManager::WorkerLevelGoalManager(player::IWorkerService& workers, IGoalManager& goalManager,
                                               IRKCommandDispatcher& dispatcher)
    : LevelGoalManager(GoalType::Default, goalManager, dispatcher), _workers(workers) {
  workers.onWorkersUnlocked.Add(this, &WorkerLevelGoalManager::OnWorkersUnlocked);
  // This event passes the worker's ident, which is what UpdateGoal takes, so no handler of its own
  // is needed.
  workers.OnWorkerLevelUp.Add(this, &WorkerLevelGoalManager::UpdateGoal);
}

void WorkerLevelGoalManager::OnWorkersUnlocked(const std::vector<player::Worker*>& workers) {
  // A worker who is reported twice keeps his goal: CreateGoal finds the same entity under the
  // ident and only updates the requirements.
  for (player::Worker* worker : workers) CreateGoal<WorkerLevelGoal>(worker->ident(), *worker, _workers);
}

// ---- blueprints

BlueprintGoalManager::BlueprintGoalManager(craft::IBlueprintManager& blueprints, IGoalManager& goalManager,
                                           IRKCommandDispatcher& dispatcher)
    : LevelGoalManager(GoalType::Default, goalManager, dispatcher), _blueprints(blueprints) {
  blueprints.onBlueprintsUnlocked.AddListener(this, &BlueprintGoalManager::OnBlueprintsUnlocked, Persistent);
  blueprints.onBlueprintLevelChanged.AddListener(this, &BlueprintGoalManager::OnBlueprintLevelChanged,
                                                 Persistent);
  // Blueprints can also be disabled, so this manager has a third event, which takes a single goal
  // away without waiting for a reconnect.
  blueprints.onBlueprintDisabled.AddListener(this, &BlueprintGoalManager::OnBlueprintDisabled, Persistent);
}

void BlueprintGoalManager::OnBlueprintsUnlocked(const std::vector<Blueprint>& blueprints) {
  // The list is copied, because creating a goal may raise a level and so unlock further blueprints.
  for (const Blueprint& blueprint : std::vector(blueprints))
    CreateGoal<BlueprintLevelGoal>(blueprint->ident(), *blueprint, _blueprints);
}

void BlueprintGoalManager::OnBlueprintLevelChanged(const Blueprint& blueprint) {
  UpdateGoal(blueprint->ident());
}

// DropGoal ignores an ident without a goal, so a blueprint that never had one can be disabled too.
void BlueprintGoalManager::OnBlueprintDisabled(const Blueprint& blueprint) { DropGoal(blueprint->ident()); }

// ---- dungeons

DungeonGoalManager::DungeonGoalManager(dungeons::IDungeonManager& dungeons, IGoalManager& goalManager,
                                       IRKCommandDispatcher& dispatcher)
    : LevelGoalManager(GoalType::DungeonRunComplete, goalManager, dispatcher), _dungeons(dungeons) {
  // These goals are registered as DungeonRunComplete, not Default, because their progress comes
  // from DungeonExpTrigger. With a type that doesn't match the trigger they would never be
  // updated.
  dungeons.onDungeonUnlocked.AddListener(this, &DungeonGoalManager::OnDungeonUnlocked, Persistent);
  dungeons.onDungeonLevelChanged.AddListener(this, &DungeonGoalManager::OnDungeonLevelChanged, Persistent);
}

void DungeonGoalManager::OnDungeonUnlocked(const std::vector<std::shared_ptr<dungeons::Dungeon>>& dungeons) {
  // std::vector(dungeons) makes a copy of the list, not a vector that contains the list. The loop
  // is therefore unaffected if the service changes its list while goals are created, and the
  // copied pointers keep the dungeons alive meanwhile.
  for (const auto& dungeon : std::vector(dungeons))
    CreateGoal<DungeonLevelGoal>(dungeon->ident(), *dungeon, _dungeons);
}

void DungeonGoalManager::OnDungeonLevelChanged(const std::shared_ptr<dungeons::Dungeon>& dungeon) {
  UpdateGoal(dungeon->ident());
}

// ---- heroes and champions

CharactersLevelGoalManager::CharactersLevelGoalManager(heroes::ICharacterManager& characters,
                                                       IGoalManager& goalManager,
                                                       IRKCommandDispatcher& dispatcher)
    : _characters(characters),
      _championLevelGoals(GoalType::DungeonRunComplete, goalManager, dispatcher),
      _heroLevelGoals(GoalType::DungeonRunComplete, goalManager, dispatcher) {
  // Kind is deduced from both arguments. Passing the unlock event of heroes together with the
  // level event of champions wouldn't compile.
  Follow(characters.onHeroesUnlocked, characters.onHeroLevelChanged);
  Follow(characters.onChampionsUnlocked, characters.onChampionLevelChanged);
}

// Heroes and champions have events of different types but need the same handling, so one template
// connects both. It can be defined here because only the constructor uses it.
template <class Kind>
void CharactersLevelGoalManager::Follow(
    TavrekEventWrapper<const std::vector<std::shared_ptr<Kind>>&>& onUnlocked,
    TavrekEventWrapper<const std::shared_ptr<Kind>&>& onLevelChanged) {
  onUnlocked.AddListener(this, &CharactersLevelGoalManager::OnUnlocked<Kind>, Persistent);
  onLevelChanged.AddListener(this, &CharactersLevelGoalManager::OnLevelChanged<Kind>, Persistent);
}

// Decides by the character's own type, not by Kind. Anything that isn't a champion goes to the
// hero goals. Hero 7 and champion 7 both have the ident "7", but in different managers, so neither
// replaces the other.
LevelGoalManager& CharactersLevelGoalManager::GoalsOf(const heroes::Character& character) {
  return character.characterType() == CharacterType::champion ? _championLevelGoals : _heroLevelGoals;
}

template <class Kind>
void CharactersLevelGoalManager::OnUnlocked(const std::vector<std::shared_ptr<Kind>>& characters) {
  // The goals are kept under strings, so the uid is written in decimal: 12 becomes "12".
  // OnLevelChanged, GetHeroGoal and GetChampionGoal must form the ident in the same way to find
  // the goal.
  for (const std::shared_ptr<Kind>& character : std::vector(characters))
    GoalsOf(*character)
        .template CreateGoal<CharacterLevelGoal>(std::to_string(character->uid()), *character, _characters);
}

template <class Kind>
void CharactersLevelGoalManager::OnLevelChanged(const std::shared_ptr<Kind>& character) {
  // Does nothing if the character has no goal yet. A goal that is created later reads the current
  // level anyway.
  GoalsOf(*character).UpdateGoal(std::to_string(character->uid()));
}

// ---- creating the managers

void CreateLevelGoalManagers(IIoC& ioc) {
  // The results aren't needed here, because a manager connects itself to its service in its
  // constructor and afterwards works through events alone.
  ioc.TryGetClass<BlueprintGoalManager>();
  ioc.TryGetClass<DungeonGoalManager>();
  ioc.TryGetClass<WorkerLevelGoalManager>();
  ioc.TryGetClass<PlayerLevelGoalManager>();
  ioc.TryGetClass<CharactersLevelGoalManager>();
}

}  // namespace goals
