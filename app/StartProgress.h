#pragma once

#include <memory>
#include <string>
#include <vector>

#include "core/start/GameState.h"
#include "libs/base/Enums.h"
#include "libs/base/Event.h"

namespace core {
class IGameController;
class IResourceSyncSystem;
}  // namespace core
namespace commands {
class IServerTimeModel;
}
namespace network {
class IRKServerFacade;
struct RKMessage;
}  // namespace network

namespace app {

using namespace base;

ENUM(StepStage, uint8_t, waiting, running, done, failed)

// A part of the way into the game, as the player reads it.
struct StartStep {
  std::string name, detail;
  StepStage stage = StepStage::waiting;
  double began = 0, took = 0;  // seconds
  bool operator==(const StartStep&) const = default;
};

// Follows the client on its way into the game and puts it into words, for the start screen and the terminal.
class StartProgress final : public Tracked {
 public:
  StartProgress();

  // Looks where the client is now. Once a frame.
  void Update();

  const std::vector<StartStep>& steps() const { return _steps; }
  Event<const StartStep&> onStepChanged;    // it has another stage
  Event<const StartStep&> onDetailChanged;  // only its detail is another
  // The player can play: the way is at its end, and the connection holds.
  bool isReady() const { return _steps[play].stage == StepStage::running; }
  // Real time from the start of the program until the game was ready for the first time; 0 before.
  double readyAfter() const { return _readyAfter; }
  // "The town's clock says 14:05:10, its answers take 3 ms."
  std::string ServerStatus() const;

 private:
  enum Step { login, files, connection, sync, play };
  void Enter(core::GameState state);
  void Begin(Step step);
  void End(Step step, bool well);
  void Forget(Step step);
  void SetDetail(Step step, std::string detail);
  void OnDownloadProgress(float progress);
  void OnReceived(const std::shared_ptr<network::RKMessage>& message);

  Ref<core::IGameController> _controller;
  Ref<commands::IServerTimeModel> _serverTime;
  std::vector<StartStep> _steps;
  core::GameState _state = core::GameState::app_started;
  int _messages = 0;
  double _readyAfter = 0;
};

}  // namespace app
