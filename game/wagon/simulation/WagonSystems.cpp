/*
 * Sets up the systems of a round in one fixed order and hands each of them the same setup. The
 * setup holds references, and its level is a part of the session config, so the state and the
 * configs must outlive this object.
 */
#include "game/wagon/simulation/WagonSystems.h"

#include "core/commands/payloads/games/WagonPayloads.h"
#include "game/data/games/WagonGameTemplate.h"
#include "game/wagon/simulation/WagonDebugConfig.h"

namespace wagon {

WagonSystems::WagonSystems(WagonGameState& state, const WagonDebugConfig& debugConfig,
                           const WagonGameTemplate& library, const WagonSessionConfig& sessionConfig)
    : QVGameSystems(state),
      _setup{state, *this, debugConfig, sessionConfig.level_data, library, sessionConfig} {}

void WagonSystems::RegisterSystems() {
  // WagonGameLoop::RunGame activates these two after the countdown.
  lifetimeSystem.SetActive(false);
  spawnSystem.SetActive(false);
  // A system can reach the others through the setup, but those further down this list haven't run
  // Create yet. The two inactive systems are created here too, so the ambient sound starts before
  // the clock does.
  for (WagonSystem* system : std::initializer_list<WagonSystem*>{
           &grid, &furnitureSpawn, &customerSystem, &playerSystem, &timerSystem, &orderSystem,
           &lifetimeSystem, &spawnSystem, &sceneIndicatorsSystem})
    RegisterSystem(*system);
}

void WagonSystems::RegisterSystem(WagonSystem& system) {
  system.Create(_setup);
  QVGameSystems::RegisterSystem(system);
}

}  // namespace wagon
