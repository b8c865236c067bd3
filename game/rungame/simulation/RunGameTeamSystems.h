#pragma once

#include "core/container/LazyInjection.h"
#include "game/rungame/simulation/RunGameSystem.h"

namespace rungame {

class IRunGameCharacterManager;
class RunGameCameraSystem;

// Stops the run while nobody rides, or while it is told to: all later systems get a tick of no length. A
// battle that has begun is fought to its end without a team.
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

// Tells the statistics when the power of a member of the team has changed.
class RunGameStatSystem final : public RunGameSystem {
 public:
  void Update(RunGameState&) override;

 private:
  LazyInjection<IRunGameCharacterManager> _team;
  OrderedMap<uint32_t, uint32_t> _heroPowers;
};

}  // namespace rungame
