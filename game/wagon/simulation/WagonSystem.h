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

// What the systems of a round need. They may keep references to these objects.
struct WagonGameSetup {
  WagonGameState& gameState;
  WagonSystems& systems;
  const WagonDebugConfig& debugConfig;
  const WagonLevelConfig& level;
  const WagonGameTemplate& library;
  const WagonSessionConfig& sessionConfig;
};

class WagonSystem : public QVGameSystem<WagonGameState> {
 public:
  // Called when the systems before it in WagonSystems are already set up.
  virtual void Create(const WagonGameSetup& setup) = 0;

  bool updatable() const override { return true; }
  void Clear(WagonGameState&) override {}
};

}  // namespace wagon
