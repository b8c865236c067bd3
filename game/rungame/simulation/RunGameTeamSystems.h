#pragma once

#include "core/container/LazyInjection.h"
#include "game/rungame/simulation/RunGameSystem.h"

namespace rungame {

class IRunGameCharacterManager;
class RunGameCameraSystem;

// Pauses the run while the team is empty or `forcePause` is set: the length of the tick is 0 for all later
// systems. A battle that has begun is fought to its end even without a team.
class RunGameAutoPauseSystem final : public RunGameSystem {
 public:
  void Create(RunGameState&, RunGameCoreSystems&, RunGameVisualSystems& visualSystems,
              const RunGameSettingsTemplate&) override;
  void Update(RunGameState& state) override;
  void Clear(RunGameState&) override { _lastGameStartSend = false; }

 private:
  void Report(bool isRunning);

  RunGameCameraSystem* _cameraSystem = nullptr;
  LazyInjection<IRunGameCharacterManager> _team;
  bool _lastGameStartSend = false;
};

// Reports to the statistics when the power of a member of the team has changed.
class RunGameStatSystem final : public RunGameSystem {
 public:
  void Update(RunGameState&) override;

 private:
  LazyInjection<IRunGameCharacterManager> _team;
  OrderedMap<uint32_t, uint32_t> _heroPowers;
};

}  // namespace rungame
