#pragma once

#include "core/container/LazyInjection.h"
#include "game/rungame/simulation/RunGameSystem.h"

namespace rungame {

class IRunGameFacadeManager;
class RunGameTimerSystem;

// During fast travel, the car is faster and runs over weak enemies. The heroes do more damage, and their
// abilities take `fast_travel_ability_mod` times as long to cool down. Fast travel ends after a number of
// battles, or earlier at a boss or strong enemies.
class RunGameFastTravelSystem final : public RunGamePassiveSystem {
 public:
  void Create(RunGameState&, RunGameCoreSystems& systems, RunGameVisualSystems&,
              const RunGameSettingsTemplate& template_) override;
  void OnVisualModeChanged(RunGameState& state) override;

  void SetFastMode(RunGameState& state, bool enabled);
  void CommitFastBattleUse(RunGameState& state);  // after each battle
  float fastTravelBuff() const;                   // the factor on the heroes' damage
  // Whether the team, with this factor on its power, is strong enough to run the enemies over.
  static bool IsFastBattleVictorious(const RunGameEncounterEntity& encounter, float buff);
  static void DispatchFastBattleUpdate(const RunGameState& state);

 private:
  const RunGameSettingsTemplate::Settings* _settings = nullptr;
  RunGameTimerSystem* _timerSystem = nullptr;
  LazyInjection<IRunGameFacadeManager> _facade;
};

}  // namespace rungame
