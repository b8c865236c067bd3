#pragma once

#include "game/wagon/QVGameSystems.h"
#include "game/wagon/customers/WagonCustomerSystems.h"
#include "game/wagon/customers/WagonOrderSystem.h"
#include "game/wagon/furniture/WagonFurnitureSpawnSystem.h"
#include "game/wagon/player/SceneIndicatorsSystem.h"
#include "game/wagon/player/WagonPlayerSystem.h"
#include "game/wagon/simulation/WagonGameState.h"
#include "game/wagon/simulation/WagonGridSystem.h"
#include "game/wagon/simulation/WagonSystem.h"
#include "game/wagon/simulation/WagonTimeSystems.h"

namespace data {
struct WagonGameTemplate;
}
namespace payloads {
struct WagonSessionConfig;
}

namespace wagon {

struct WagonDebugConfig;

// The systems of a round, in the order in which they are set up, updated and cleared.
class WagonSystems final : public QVGameSystems<WagonGameState, WagonSystem> {
 public:
  WagonSystems(WagonGameState& state, const WagonDebugConfig& debugConfig, const WagonGameTemplate& library,
               const WagonSessionConfig& sessionConfig);

  WagonGridSystem grid;
  WagonFurnitureSpawnSystem furnitureSpawn;
  WagonCustomerSystem customerSystem;
  WagonPlayerSystem playerSystem;
  WagonTimerSystem timerSystem;  // updated before orderSystem, which removes orders that have timed out
  WagonOrderSystem orderSystem;
  WagonLifetimeSystem lifetimeSystem;
  WagonCustomerSpawnSystem spawnSystem;
  SceneIndicatorsSystem sceneIndicatorsSystem;

  void RegisterSystems() override;
  void RegisterSystem(WagonSystem& system) override;

 private:
  WagonGameSetup _setup;
};

}  // namespace wagon
