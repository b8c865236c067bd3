#pragma once

#include "core/container/LazyInjection.h"
#include "engine/Math.h"
#include "game/rungame/simulation/RunGameSystem.h"
#include "game/rungame/units/RunGameUnitStats.h"

namespace heroes {
class Character;
}

namespace rungame {

class IRunGameCharacterManager;
class RunGameFastTravelSystem;

// Creates the units of an encounter, lets them fight, and reports the result. Units that are missing in the
// settings are left out. An encounter without enemies counts as a defeat.
class RunGameBattleSystem final : public RunGameSystem {
 public:
  void Create(RunGameState&, RunGameCoreSystems& systems, RunGameVisualSystems&,
              const RunGameSettingsTemplate& template_) override;
  void Update(RunGameState& state) override;
  void OnVisualModeChanged(RunGameState& state) override;

  void PrepareBattle(RunGameState& state);
  // Called during fast travel. Wins the encounter at once, or ends fast travel if the enemies are too strong.
  void TryPerformFastBattle(RunGameState& state);
  void SetAllToBattleFormations(RunGameState& state) const;
  void StartBattle(RunGameState& state);
  void EndBattle(RunGameState& state);

  // A unit's place in its side's formation. If there are more units than places, some share the last place.
  Vector3 HeroPlace(const RunGameState& state, size_t index) const;
  Vector3 EnemyPlace(size_t index) const;

  static RunGameUnitStats CovertToStats(const RunGameSettingsTemplate& settings,
                                        const heroes::Character& character);
  // `difficulty` is the enemy's power. The template's `dmg_coef` divides it between damage and hit points.
  static RunGameUnitStats CovertToStats(const RunGameSettingsTemplate& settings,
                                        const RunGameEnemyTemplate& enemyTemplate, float difficulty);

 private:
  void PrepareEnemies(RunGameState& state);
  void PrepareTeam(RunGameState& state);
  std::shared_ptr<RunGameUnitEntity> CreateEnemyUnit(const std::string& ident, float difficulty,
                                                     RunGameState& state);
  std::shared_ptr<HeroRunGameUnitEntity> CreateHeroUnit(const heroes::Character& character,
                                                        RunGameState& state);
  const AbilityTemplate* CreateAbility(const heroes::Character& character) const;

  const RunGameSettingsTemplate* _template = nullptr;
  RunGameFastTravelSystem* _fastTravelSystem = nullptr;
  LazyInjection<IRunGameCharacterManager> _team;
  uint32_t _uid = 0;
  // For each unit in RunGameState::enemies: its index in EncounterInfo::enemies.
  std::vector<uint32_t> _enemyNumbers;
};

}  // namespace rungame
