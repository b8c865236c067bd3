#pragma once

#include "core/container/LazyInjection.h"
#include "engine/audio/SoundHandle.h"
#include "game/wagon/simulation/WagonSystem.h"

namespace commands {
class IRKCommandDispatcher;
}
namespace payloads {
struct WagonLevelConfig;
}

namespace wagon {

class IWagonGameFacade;
struct WagonGameState;

// Advances the timers of dispensers, workbenches and orders.
class WagonTimerSystem final : public WagonSystem {
 public:
  void Create(const WagonGameSetup&) override {}
  void Update(WagonGameState& gameState) override;
};

// Advances the round's clock, and ends the round when the time is over.
class WagonLifetimeSystem final : public WagonSystem {
 public:
  void Create(const WagonGameSetup& setup) override;
  void Update(WagonGameState& gameState) override;
  void Clear(WagonGameState& gameState) override;

  void InvokeGameOver() { _gameState->elapsedTimer.Complete(); }
  void StopAmbient();

 private:
  void OnTick();
  void OnTimeOut();

  WagonGameState* _gameState = nullptr;
  const WagonLevelConfig* _levelConfig = nullptr;
  SoundHandle _ambient;
  LazyInjection<IRKCommandDispatcher> _commandDispatcher;
  LazyInjection<IWagonGameFacade> _wagonGameFacade;
};

}  // namespace wagon
