/*
 * Declares the system that fills the game state's furniture lists in Create and detaches the
 * pieces in Clear. It does no work in between, so it reports itself as not updatable.
 */
#pragma once

#include "core/container/LazyInjection.h"
#include "game/wagon/simulation/WagonSystem.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace payloads {
struct WagonEntityConfig;
}

namespace wagon {

struct WagonGameState;

// Builds the level's furniture. Leaves out workbenches and dispensers whose product is unknown.
class WagonFurnitureSpawnSystem final : public WagonSystem {
 public:
  // The ident is appended to this, as in "WagonGame/Items/shelf_0".
  static constexpr const char* RESOURCE_PATH = "WagonGame/Items/";

  void Create(const WagonGameSetup& setup) override;
  bool updatable() const override { return false; }
  void Update(WagonGameState&) override {}
  void Clear(WagonGameState& gameState) override;

 private:
  void AddWorkbench(const WagonGameSetup& setup, const WagonEntityConfig& config);
  void AddDispenser(const WagonGameSetup& setup, const WagonEntityConfig& config);

  LazyInjection<IRKCommandDispatcher> _dispatcher;
};

}  // namespace wagon
