#pragma once

#include "core/container/LazyInjection.h"
#include "game/rungame/simulation/RunGameSystem.h"
#include "libs/base/Event.h"

namespace rungame {

class IRunGameFacadeManager;

// Chooses the encounters of the current segment of the road, and counts the team's progress in it.
class RunGameSegmentSystem final : public RunGamePassiveSystem {
 public:
  using EncounterPtr = std::shared_ptr<RunGameEncounterEntity>;

  Event<RunGameState&> onBiomChanged;  // raised while a screen hides the scene

  void Create(RunGameState& state, RunGameCoreSystems&, RunGameVisualSystems&,
              const RunGameSettingsTemplate&) override;
  void OnVisualModeChanged(RunGameState& state) override;
  void Clear(RunGameState&) override;

  // Null if there is no segment, or no encounter in it.
  EncounterPtr GetNextEncounter(RunGameState& state);
  EncounterPtr GetBossEncounter();

  void FinishEncounter(RunGameState& state);
  // Called after a defeat. If the player could call the boss before, he still can.
  void ResetSegmentProgress();
  void SendUpdateRunProgressState(float progress = 0) const;

 private:
  void UpdateSegment();
  void ReportProgressUpdate();
  void UpdateBossBadge(const Segment& segment);

  LazyInjection<IRunGameFacadeManager> _facade;
  Ref<RunGameState> _runGameState;
  uint32_t _nextEncounterUid = 0;
  std::optional<std::string> _lastSegmentBossNotification;  // the last segment whose boss was announced
};

}  // namespace rungame
