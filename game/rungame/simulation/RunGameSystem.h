#pragma once

#include "game/data/games/RunGameSettingsTemplate.h"
#include "game/rungame/simulation/RunGameState.h"

namespace rungame {

class RunGameCoreSystems;
class RunGameVisualSystems;

// One part of a run's logic. The core systems exist for the whole run; the visual ones are created with the
// scene and cleared with it.
class RunGameSystem : public wagon::QVGameSystem<RunGameState> {
 public:
  // Called when the system is registered. All systems of both containers exist by then, but Create has been
  // called only for earlier ones.
  virtual void Create(RunGameState& state, RunGameCoreSystems& systems, RunGameVisualSystems& visualSystems,
                      const RunGameSettingsTemplate& template_) {}
  // Called only for core systems; the state has the new mode.
  virtual void OnVisualModeChanged(RunGameState& state) {}

  bool updatable() const override { return true; }
  void Clear(RunGameState&) override {}
};

// A system that does nothing on a tick; other systems call its functions.
class RunGamePassiveSystem : public RunGameSystem {
 public:
  bool updatable() const final { return false; }
  void Update(RunGameState&) final { throw NotImplementedError("This system has no step"); }
};

}  // namespace rungame
