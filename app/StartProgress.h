#pragma once

#include <string>
#include <vector>

#include "core/start/GameState.h"
#include "libs/base/Enums.h"
#include "libs/base/Event.h"

namespace core {
class IGameController;
}

namespace app {

using namespace base;

ENUM(StepStage, uint8_t, waiting, running, done, failed)

// One step of the start, in words for the player.
struct StartStep {
  std::string name;
  StepStage stage = StepStage::waiting;
};

// Follows the client on its way into the game, and describes that in words for the terminal.
class StartProgress final : public Tracked {
 public:
  StartProgress();

  // Checks how far the client is now. Call it once a frame.
  void Update();

  const std::vector<StartStep>& steps() const { return _steps; }
  Event<const StartStep&> onStepChanged;  // the step has reached another stage
  // Whether the player can play: the last step is reached, and the connection works.
  bool isReady() const { return _steps[play].stage == StepStage::running; }
  // How many seconds after the client's start the game was ready for the first time; 0 until then.
  double readyAfter() const { return _readyAfter; }

 private:
  enum Step { login, files, connection, sync, play };
  void Enter(core::GameState state);
  void Begin(Step step);
  void End(Step step, bool well);
  void Forget(Step step);

  Ref<core::IGameController> _controller;
  std::vector<StartStep> _steps;
  core::GameState _state = core::GameState::app_started;
  double _readyAfter = 0;
};

}  // namespace app
