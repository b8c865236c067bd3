#pragma once

#include "game/data/games/RunGameSettingsTemplate.h"
#include "game/rungame/simulation/RunGameState.h"

namespace rungame {

class RunGameCoreSystems;
class RunGameVisualSystems;

// One concern of a run. The core systems are there for all of it; the visual ones are created and cleared
// each time the scene comes and goes.
class RunGameSystem : public wagon::QVGameSystem<RunGameState> {
 public:
  // Called when the system is registered. All systems of both containers exist, but only earlier ones have
  // been created.
  virtual void Create(RunGameState& state, RunGameCoreSystems& systems, RunGameVisualSystems& visualSystems,
                      const RunGameSettingsTemplate& template_) {}
  // Called only for core systems; the state has the new mode.
  virtual void OnVisualModeChanged(RunGameState& state) {}

  bool updatable() const override { return true; }
  void Clear(RunGameState&) override {}
};

// A system that does nothing each tick, and only answers the others.
class RunGamePassiveSystem : public RunGameSystem {
 public:
  bool updatable() const final { return false; }
  void Update(RunGameState&) final { throw NotImplementedError("This system has no step"); }
};

}  // namespace rungame
