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

  float timer = 0;                 // in a hidden run: seconds until the team arrives, at the base speed
  Ref<RunGameEncounterView> view;  // in a visible run: the enemies' place on the road
  // In a visible run: how far the car must drive until the battle is prepared, now and at first.
  float currentDistance = 0, maxDistance = 0;

  bool isApproached() const {
    return state >= EncounterState::Spawned && state <= EncounterState::WaitForPreview;
  }
  bool isEngaged() const { return state >= EncounterState::Prepare && state <= EncounterState::Battle; }
};

// The road curves away from the camera: at times to one side, and always downwards.
struct WorldBending {
  static constexpr float worldBendY = -0.0005f;
  Ref<Transform> camera;
  float worldBendX = 0;
  bool isXRising = false;
  bool isBlocked = false;  // the bend stays as it is while a battle is shown
};

// What all systems of one run work on.
struct RunGameState final : wagon::IQVGameState, Tracked {
  bool isOver() const override { return false; }  // a run lasts until it is cleared

  GameVisualMode visualMode = GameVisualMode::LogicOnly;
  float deltaTime = 0;  // the length of this tick; 0 while the run is paused
  bool forcePause = false;
  bool isPausedDebug = false;  // the units wait, for developers

  // ---- the road. `currentAcceleration` is the present factor on the base speed, `targetAcceleration` the
  // one between battles.
  float baseSpeed = 0, currentAcceleration = 1, targetAcceleration = 1;
  std::string biome;
  Ref<Transform> root;  // the root of the scene
  WorldBending worldBending;

  // ---- the encounter
  std::shared_ptr<RunGameEncounterEntity> encounter;  // null at first, and after a change of biome
  bool bossForced = false;                            // the boss comes next
  std::vector<std::shared_ptr<RunGameUnitEntity>> enemies;
  std::vector<std::shared_ptr<HeroRunGameUnitEntity>> heroes;
  std::vector<std::shared_ptr<AbilityActivation>> activatedAbilities;
  float battleBuff = 1;  // the factor on the heroes' damage
  BattleResult battleResult = BattleResult::None;

  // ---- fast travel
  bool fastTravelMode = false;
  bool fastTravelForced = false;  // the player has asked for it: it begins once the next enemies are known
  bool fastBattleMode = false;    // the car runs this encounter over
  int32_t fastBattlesLeft = 0;

  bool isVisible() const { return visualMode == GameVisualMode::Visible; }
  bool isFighting() const { return encounter && encounter->state == EncounterState::Battle; }
  bool isBossEncounter() const { return encounter && encounter->isBoss; }
  // How far the car drives in this tick.
  float travelled() const { return baseSpeed * currentAcceleration * deltaTime; }
};

}  // namespace rungame
