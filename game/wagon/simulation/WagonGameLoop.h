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

// One round in the wagon. It continues without the wagon's own server, but not without the game's server.
class WagonGameLoop final : public Tracked, public std::enable_shared_from_this<WagonGameLoop> {
 public:
  WagonGameLoop();
  ~WagonGameLoop();

  const WagonGameState& gameState() const { return _gameState; }
  const WagonLevelConfig& levelConfig() const { return _sessionConfig.level_data; }

  // Prepare builds the kitchen. Start lets the player move in it. RunGame starts the clock and lets customers
  // come in.
  void Prepare(const WagonSessionConfig& sessionConfig, const WagonSceneSettings& wagonSceneSettings,
               float fullTime, bool hasExtendedTime, const std::string& difficultyStage);
  void Start();
  void RunGame();

  void AddScore(int32_t scoreAmount);
  void CompleteCurrentLevel();

  // PauseGame stops the whole round. After AddTime, the player can move again. After Continue, the clock and
  // the customers' waiting times run again, and new customers come.
  void PauseGame();
  void AddTime(float time);
  void Continue();

  // Ends the round. Systems may call it in their Update.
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
