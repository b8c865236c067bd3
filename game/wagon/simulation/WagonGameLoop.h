#pragma once

#include <memory>
#include <string>

#include "core/commands/payloads/games/WagonPayloads.h"
#include "core/container/LazyInjection.h"
#include "game/data/games/WagonGameTemplate.h"
#include "game/wagon/simulation/WagonGameState.h"
#include "libs/base/Ref.h"

namespace commands {
class IRKCommandDispatcher;
class IRKCommandServer;
}  // namespace commands
namespace core {
class IHomeThreadHelper;
}

namespace wagon {

class WagonSceneSettings;
class WagonSystems;

// One round in the wagon. It pauses while the connection is lost, but not if only the wagon's own server is
// away.
class WagonGameLoop final : public Tracked, public std::enable_shared_from_this<WagonGameLoop> {
 public:
  WagonGameLoop();
  ~WagonGameLoop();

  const WagonGameState& gameState() const { return _gameState; }
  const WagonLevelConfig& levelConfig() const { return _sessionConfig.level_data; }

  // Builds the kitchen. After Start the player can move in it. After RunGame time passes and customers come.
  void Prepare(const WagonSessionConfig& sessionConfig, const WagonSceneSettings& wagonSceneSettings,
               float fullTime, bool hasExtendedTime, const std::string& difficultyStage);
  void Start();
  void RunGame();

  void AddScore(int32_t scoreAmount);
  void CompleteCurrentLevel();

  // PauseGame stops all systems. AddTime then resumes all except the clock, orders and new customers.
  // Continue resumes those.
  void PauseGame();
  void AddTime(float time);
  void Continue();

  // May also be called from within the loop's own tick.
  void Clear();

 private:
  void Tick();

  WagonSessionConfig _sessionConfig;
  WagonGameTemplate _wagonLibrary;
  WagonGameState _gameState;
  std::unique_ptr<WagonSystems> _wagonSystems;
  LazyInjection<IHomeThreadHelper> _homeThread;
  LazyInjection<IRKCommandDispatcher> _dispatcher;
  LazyInjection<IRKCommandServer> _server;
};

}  // namespace wagon
