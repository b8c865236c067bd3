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
  // When it is registered. All systems of both containers exist, but only earlier ones have been created.
  virtual void Create(RunGameState& state, RunGameCoreSystems& systems, RunGameVisualSystems& visualSystems,
                      const RunGameSettingsTemplate& template_) {}
  // Only core systems hear of it; the state has the new mode.
  virtual void OnVisualModeChanged(RunGameState& state) {}

  bool updatable() const override { return true; }
  void Clear(RunGameState&) override {}
};

// One that only answers the others.
class RunGamePassiveSystem : public RunGameSystem {
 public:
  bool updatable() const final { return false; }
  void Update(RunGameState&) final { throw NotImplementedError("This system has no step"); }
};

}  // namespace rungame
