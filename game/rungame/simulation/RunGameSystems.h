/*
 * Groups the systems of a run into two containers and starts them. An Attach hands the shared
 * state and both groups to a system through Create, and then registers the system with the base
 * class. The groups reach into one another by stored pointers: the auto pause asks the camera
 * whether it is flying, and the battle view asks the battle system for places. Both containers
 * must therefore exist before the first Attach, and must stay at the same address afterwards.
 */
#pragma once

#include "game/rungame/road/RunGameBendSystems.h"
#include "game/rungame/road/RunGameTileSystem.h"
#include "game/rungame/simulation/RunGameBattleSystem.h"
#include "game/rungame/simulation/RunGameEncounterSystem.h"
#include "game/rungame/simulation/RunGameFastTravelSystem.h"
#include "game/rungame/simulation/RunGameSegmentSystem.h"
#include "game/rungame/simulation/RunGameTeamSystems.h"
#include "game/rungame/simulation/RunGameTimerSystem.h"
#include "game/rungame/stage/RunGameBattleVisualizeSystem.h"
#include "game/rungame/stage/RunGameCameraSystem.h"
#include "game/rungame/stage/RunGameCarVisualizeSystem.h"

namespace rungame {

// The systems that simulate the run, whether it is visible or not.
class RunGameCoreSystems final : public wagon::QVGameSystems<RunGameState, RunGameSystem> {
 public:
  using QVGameSystems::QVGameSystems;

  RunGameAutoPauseSystem autoPauseSystem;
  RunGameBattleSystem battleSystem;
  RunGameSegmentSystem segmentSystem;
  RunGameEncounterSystem encounterSystem;
  RunGameTimerSystem timerSystem;
  RunGameFastTravelSystem fastTravelSystem;
  RunGameStatSystem statSystem;

  void Attach(RunGameVisualSystems& visualSystems, const RunGameSettingsTemplate& template_) {
    // The list sets the order of registration. The auto pause stands ahead of the timers, because
    // it sets `deltaTime` to 0 on a pause and the timers count with that value.
    for (RunGameSystem* system : std::initializer_list<RunGameSystem*>{
             &autoPauseSystem, &battleSystem, &segmentSystem, &encounterSystem, &timerSystem,
             &fastTravelSystem, &statSystem}) {
      system->Create(_state, *this, visualSystems, template_);
      RegisterSystem(*system);
    }
  }
  void OnVisualModeChanged() {
    // Loops over a copy, so the iteration stays valid if a system changes `_systems` while it
    // handles the new mode.
    for (RunGameSystem* system : std::vector(_systems)) system->OnVisualModeChanged(_state);
  }
};

// The systems that show the run. They are registered only while the run is visible.
class RunGameVisualSystems final : public wagon::QVGameSystems<RunGameState, RunGameSystem> {
 public:
  using QVGameSystems::QVGameSystems;

  RunGameCarEventSystem carEventSystem;
  RunGameTileSystem tileSystem;
  RunGameCameraSystem cameraSystem;
  RunGameWorldBendSystem worldBendSystem;
  RunGameBackLayerSystem backLayerShiftSystem;
  RunGameBattleVisualizeSystem battleVisualizeSystem;
  RunGameCarVisualizeSystem carVisualizeSystem;

  void Attach(RunGameCoreSystems& coreSystems, const RunGameSettingsTemplate& template_) {
    for (RunGameSystem* system : std::initializer_list<RunGameSystem*>{
             &carEventSystem, &tileSystem, &cameraSystem, &worldBendSystem, &backLayerShiftSystem,
             &battleVisualizeSystem, &carVisualizeSystem}) {
      // Create can do more than store pointers: the battle view adds a command handler there and
      // removes it in Clear. A Clear therefore belongs between two calls of Attach.
      system->Create(_state, coreSystems, *this, template_);
      RegisterSystem(*system);
    }
  }
};

}  // namespace rungame
