/*
 * Polls the controller's state and turns it into five steps, each waiting, running, done or
 * failed. Update hands a changed state to Enter, which picks one step for Begin or End. These two
 * keep the steps in order: those before a begun step are done, those after it wait. A change is
 * stored before onStepChanged is raised, so a listener that reads steps() finds the new stage
 * there too.
 */
#include "app/StartProgress.h"

#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "core/start/IGameController.h"
#include "libs/base/Clock.h"

namespace app {

using core::GameState;

StartProgress::StartProgress()
    : _steps{
          {"Sign in"}, {"Fetch the game's files"}, {"Connect to the server"}, {"Load the shop"}, {"Play"}} {
  _controller = core::TheGame::ioc().GetClass<core::IGameController>();
}

void StartProgress::Update() {
  GameState state = _controller->lastGameState();
  if (state != _state) Enter(state);
  // The player may leave the game while the state stays the same. Forget makes isReady() false, so
  // this runs once per loss, and the last step returns only when Enter gets game_sync_completed
  // again.
  if (isReady() && !_controller->inGame()) Forget(play);
}

void StartProgress::Enter(GameState state) {
  _state = state;
  switch (state) {
    case GameState::login_started:
      return Begin(login);
    case GameState::login_failed:
      return End(login, false);
    case GameState::login_success:
      return End(login, true);
    case GameState::dict_sync_started:
      return Begin(files);
    case GameState::dict_sync_failed:
      return End(files, false);
    case GameState::dict_sync_success:
      return End(files, true);
    case GameState::game_connection_started:
      return Begin(connection);
    case GameState::game_connection_failed:
      return End(connection, false);
    case GameState::game_connection_success:
      return End(connection, true);
    case GameState::game_pre_sync:
    case GameState::game_sync_started:
    case GameState::game_sync_received:
      return Begin(sync);
    case GameState::sync_parse_failed:
      return End(sync, false);
    case GameState::game_sync_completed:
      End(sync, true);
      Begin(play);
      // Later syncs keep the time of the first one.
      if (_readyAfter == 0) _readyAfter = TheClock().realTime();
      break;
    default:
      break;
  }
}

// If the connection begins while the sign-in runs and the files wait, End finishes both, and the
// files pass through `running` on the way to `done`.
void StartProgress::Begin(Step step) {
  // The game may finish several steps in one frame. If `step` begins, all steps before it have succeeded.
  for (int before = 0; before < step; ++before)
    if (_steps[before].stage != StepStage::done) End(Step(before), true);
  // If a step is repeated, all later steps wait again.
  for (int after = step + 1; after <= play; ++after)
    if (_steps[after].stage != StepStage::waiting) Forget(Step(after));
  StartStep& begun = _steps[step];
  if (begun.stage == StepStage::running) return;
  begun.stage = StepStage::running;
  onStepChanged.Raise(begun);
}

void StartProgress::End(Step step, bool well) {
  // The calls between Begin and End come to an end, since Begin finishes only earlier steps.
  if (_steps[step].stage != StepStage::running) Begin(step);
  StartStep& ended = _steps[step];
  ended.stage = well ? StepStage::done : StepStage::failed;
  onStepChanged.Raise(ended);
}

void StartProgress::Forget(Step step) {
  _steps[step] = {_steps[step].name};
  onStepChanged.Raise(_steps[step]);
}

}  // namespace app
