#pragma once

#include "core/container/LazyInjection.h"
#include "game/rungame/simulation/RunGameSystem.h"

namespace rungame {

class IRunGameFacadeManager;
class RunGameBattleSystem;
class RunGameBattleVisualizeSystem;
class RunGameSegmentSystem;
class RunGameTileSystem;

// Starts the next battle when the team reaches the enemies. While the run is visible, the distance on the
// road decides when that happens. While the run is hidden, a timer does.
class RunGameEncounterSystem final : public RunGameSystem {
 public:
  static constexpr float MIN_SPAWN_VISUAL_DISTANCE = 180;  // beyond the horizon

  void Create(RunGameState&, RunGameCoreSystems& systems, RunGameVisualSystems& visualSystems,
              const RunGameSettingsTemplate& template_) override;
  void Update(RunGameState& state) override;
  void OnVisualModeChanged(RunGameState& state) override;

  static bool ReadyToInstantBoss(const RunGameState& state) {
    return !state.encounter || !state.encounter->isEngaged();
  }
  void ReplaceNextEncounterWithBoss(RunGameState& state);

 private:
  void SetNextEncounter(RunGameState& state, bool shiftTiles);
  void PrepareBattle(RunGameState& state);
  void CountEncounter(RunGameState& state);
  void ResetBiom(RunGameState& state);

  void UpdateLogicOnly(RunGameState& state);

  void UpdateVisualised(RunGameState& state);
  void SpawnEncounterView(RunGameState& state, float supposedTimeDelta, float minStartDistance,
                          bool shiftTiles);
  static float GetDistanceToEncounterView(const RunGameState& state);
  void ReportDistance(RunGameState& state);
  void EndEncounter(RunGameState& state);

  RunGameSegmentSystem* _segmentSystem = nullptr;
  RunGameBattleSystem* _battleSystem = nullptr;
  RunGameTileSystem* _tileSystem = nullptr;
  RunGameBattleVisualizeSystem* _battleVisualizeSystem = nullptr;
  LazyInjection<IRunGameFacadeManager> _facade;

  float _battleStartDistance = 0, _battlePrepareDistance = 0;
  std::shared_ptr<RunGameEncounterEntity> _savedEncounter;  // the next encounter, while the biome changes
  // The last encounter without a place on the road, stored to log this error only once.
  std::optional<uint32_t> _homelessEncounter;
};

}  // namespace rungame
