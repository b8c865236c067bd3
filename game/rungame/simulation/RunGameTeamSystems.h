#pragma once

#include "core/container/LazyInjection.h"
#include "game/rungame/simulation/RunGameSystem.h"

namespace rungame {

class IRunGameCharacterManager;
class RunGameCameraSystem;

// Pauses the run while the team is empty or `forcePause` is set, by setting `deltaTime` to 0. If the player
// removes the team during a battle, the battle goes on.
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

// Sends an event to the publisher's statistics when the power of a hero in the team changes.
class RunGameStatSystem final : public RunGameSystem {
 public:
  void Update(RunGameState&) override;

 private:
  LazyInjection<IRunGameCharacterManager> _team;
  OrderedMap<uint32_t, uint32_t> _heroPowers;
};

}  // namespace rungame
