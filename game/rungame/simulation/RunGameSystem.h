#pragma once

#include "game/data/games/RunGameSettingsTemplate.h"
#include "game/rungame/simulation/RunGameState.h"

namespace rungame {

class RunGameCoreSystems;
class RunGameVisualSystems;

// One part of a run's logic. Core systems work during the whole run, visual systems only while it is visible.
class RunGameSystem : public wagon::QVGameSystem<RunGameState> {
 public:
  // Called just before the system is registered. The systems that are registered later exist already, but
  // their Create hasn't been called yet.
  virtual void Create(RunGameState& state, RunGameCoreSystems& systems, RunGameVisualSystems& visualSystems,
                      const RunGameSettingsTemplate& template_) {}
  // Called after `state.visualMode` has changed, but only for core systems.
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
