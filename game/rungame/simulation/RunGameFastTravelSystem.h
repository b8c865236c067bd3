#pragma once

#include "core/container/LazyInjection.h"
#include "game/rungame/simulation/RunGameSystem.h"

namespace rungame {

class IRunGameFacadeManager;
class RunGameTimerSystem;

// Fast travel: the car is faster, the heroes hit harder, cooldowns are scaled, and the car runs weak enemies
// over. It ends after a number of battles, or earlier at a boss or at enemies who are too strong.
class RunGameFastTravelSystem final : public RunGamePassiveSystem {
 public:
  void Create(RunGameState&, RunGameCoreSystems& systems, RunGameVisualSystems&,
              const RunGameSettingsTemplate& template_) override;
  void OnVisualModeChanged(RunGameState& state) override;

  void SetFastMode(RunGameState& state, bool enabled);
  void CommitFastBattleUse(RunGameState& state);  // after each battle
  float fastTravelBuff() const;                   // the factor on the heroes' damage
  // Whether the team, with this factor on its damage, runs these enemies over.
  static bool IsFastBattleVictorious(const RunGameEncounterEntity& encounter, float buff);
  static void DispatchFastBattleUpdate(const RunGameState& state);

 private:
  const RunGameSettingsTemplate::Settings* _settings = nullptr;
  RunGameTimerSystem* _timerSystem = nullptr;
  LazyInjection<IRunGameFacadeManager> _facade;
};

}  // namespace rungame
