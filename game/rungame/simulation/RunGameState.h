#pragma once

#include <memory>
#include <vector>

#include "game/data/games/Segment.h"
#include "game/rungame/RunGameEnums.h"
#include "game/wagon/QVGameSystems.h"

namespace engine {
class Transform;
}

namespace rungame {

class AbilityActivation;
class HeroRunGameUnitEntity;
class RunGameEncounterView;
class RunGameUnitEntity;

// The group of enemies that the team meets next, or fights.
struct RunGameEncounterEntity {
  uint32_t uid = 0;
  EncounterInfo battleInfo;
  bool isBoss = false;
  EncounterState state = EncounterState::NotStarted;

  // Seconds that the car needs to reach the enemies at `baseSpeed`. Only counted down while `view` is empty.
  float timer = 0;
  Ref<RunGameEncounterView> view;  // in a visible run: the enemies' place on the road
  // In a visible run: how far the car has to drive until the battle is prepared, now and at the beginning.
  float currentDistance = 0, maxDistance = 0;

  bool isApproached() const {
    return state >= EncounterState::Spawned && state <= EncounterState::WaitForPreview;
  }
  bool isEngaged() const { return state >= EncounterState::Prepare && state <= EncounterState::Battle; }
};

// How the road is bent: always downwards, and sometimes also to one side.
struct WorldBending {
  static constexpr float worldBendY = -0.0005f;
  Ref<Transform> camera;
  float worldBendX = 0;
  bool isXRising = false;
  bool isBlocked = false;  // while a battle is shown, the road's bend doesn't change
};

// The state of one run, which all its systems share.
struct RunGameState final : wagon::IQVGameState, Tracked {
  bool isOver() const override { return false; }  // a run lasts until it is cleared

  GameVisualMode visualMode = GameVisualMode::LogicOnly;
  float deltaTime = 0;  // the length of this tick in seconds; 0 while the run is paused
  bool forcePause = false;
  bool isPausedDebug = false;  // for developers: the units don't fight

  // ---- the road. The car's speed is `baseSpeed` times `currentAcceleration`. Between battles,
  // `currentAcceleration` has the value of `targetAcceleration`.
  float baseSpeed = 0, currentAcceleration = 1, targetAcceleration = 1;
  std::string biome;
  Ref<Transform> root;  // the root of the scene
  WorldBending worldBending;

  // ---- the encounter
  std::shared_ptr<RunGameEncounterEntity> encounter;  // null at first, and right after a change of biome
  bool bossForced = false;                            // the next encounter is the boss
  std::vector<std::shared_ptr<RunGameUnitEntity>> enemies;
  std::vector<std::shared_ptr<HeroRunGameUnitEntity>> heroes;
  std::vector<std::shared_ptr<AbilityActivation>> activatedAbilities;
  float battleBuff = 1;  // the heroes' damage is multiplied by this
  BattleResult battleResult = BattleResult::None;

  // ---- fast travel
  bool fastTravelMode = false;
  bool fastTravelForced = false;  // the player has requested fast travel, but it hasn't begun yet
  bool fastBattleMode = false;    // the car runs over the enemies of this encounter
  int32_t fastBattlesLeft = 0;

  bool isVisible() const { return visualMode == GameVisualMode::Visible; }
  bool isFighting() const { return encounter && encounter->state == EncounterState::Battle; }
  bool isBossEncounter() const { return encounter && encounter->isBoss; }
  // How far the car drives in this tick.
  float travelled() const { return baseSpeed * currentAcceleration * deltaTime; }
};

}  // namespace rungame
