#include "app/StartProgress.h"

#include "core/commands/IServerTimeModel.h"
#include "core/container/IIoC.h"
#include "core/container/TheGame.h"
#include "core/filesync/IResourceSyncSystem.h"
#include "core/network/IRKServerFacade.h"
#include "core/start/IGameController.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"

namespace app {

using core::GameState;

StartProgress::StartProgress()
    : _steps{{"Sign in"},
             {"Fetch the game's files"},
             {"Connect to the town"},
             {"Hear how the town is"},
             {"Play"}} {
  core::IIoC& services = core::TheGame::ioc();
  _controller = services.GetClass<core::IGameController>();
  _serverTime = services.GetClass<commands::IServerTimeModel>();
  services.Require<core::IResourceSyncSystem>().onDownloadProgress.Add(this,
                                                                       &StartProgress::OnDownloadProgress);
  services.Require<network::IRKServerFacade>().onRecieve.Add(this, &StartProgress::OnReceived);
}

void StartProgress::Update() {
  GameState state = _controller->lastGameState();
  if (state != _state) Enter(state);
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
      if (_readyAfter == 0) _readyAfter = TheClock().realTime();
      break;
    default:
      break;
  }
}

void StartProgress::Begin(Step step) {
  // States may follow each other within a frame: what was passed over went well.
  for (int before = 0; before < step; ++before)
    if (_steps[before].stage != StepStage::done) End(Step(before), true);
  // The way is taken once more.
  for (int after = step + 1; after <= play; ++after)
    if (_steps[after].stage != StepStage::waiting) Forget(Step(after));
  StartStep& begun = _steps[step];
  if (begun.stage == StepStage::running) return;
  begun = {begun.name, "", StepStage::running, TheClock().realTime()};
  if (step == sync) _messages = 0;
  onStepChanged.Raise(begun);
}

void StartProgress::End(Step step, bool well) {
  if (_steps[step].stage != StepStage::running) Begin(step);
  StartStep& ended = _steps[step];
  ended.stage = well ? StepStage::done : StepStage::failed;
  ended.took = TheClock().realTime() - ended.began;
  onStepChanged.Raise(ended);
}

void StartProgress::Forget(Step step) {
  _steps[step] = {_steps[step].name};
  onStepChanged.Raise(_steps[step]);
}

void StartProgress::SetDetail(Step step, std::string detail) {
  if (_steps[step].detail == detail) return;
  _steps[step].detail = std::move(detail);
  onDetailChanged.Raise(_steps[step]);
}

void StartProgress::OnDownloadProgress(float progress) {
  SetDetail(files, Format("{0:F0} %", progress * 100));
}

void StartProgress::OnReceived(const std::shared_ptr<network::RKMessage>&) {
  ++_messages;
  if (!isReady()) SetDetail(sync, Format("{0} messages", _messages));
}

std::string StartProgress::ServerStatus() const {
  if (!isReady() || !_serverTime || !_serverTime->IsInit()) return "";
  DateTime time = DateTime::FromUnix(_serverTime->GetTime(), TheClock().utcOffset());
  std::string status = "The town's clock says " + time.ToText("HH:mm:ss");
  int32_t ping = _serverTime->GetLastPing();
  return ping < 0 ? status : status + Format(", a message takes {0} ms", ping);
}

}  // namespace app
