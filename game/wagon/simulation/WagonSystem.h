#pragma once

#include "game/wagon/QVGameSystems.h"
#include "game/wagon/simulation/WagonGameState.h"

namespace data {
struct WagonGameTemplate;
}
namespace payloads {
struct WagonLevelConfig;
struct WagonSessionConfig;
}  // namespace payloads

namespace wagon {

class WagonSystems;
struct WagonDebugConfig;

// What a round is made from. All of it outlives the systems.
struct WagonGameSetup {
  WagonGameState& gameState;
  WagonSystems& systems;
  const WagonDebugConfig& debugConfig;
  const WagonLevelConfig& level;
  const WagonGameTemplate& library;
  const WagonSessionConfig& sessionConfig;
};

// One system of a round.
class WagonSystem : public QVGameSystem<WagonGameState> {
 public:
  // Called once, when the systems before it are set up.
  virtual void Create(const WagonGameSetup& setup) = 0;

  bool updatable() const override { return true; }
  void Clear(WagonGameState&) override {}
};

}  // namespace wagon
