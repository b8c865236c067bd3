/*
 * Runs one round by updating its systems on each session tick. Prepare comes first, because it
 * creates the systems that Tick, RunGame and the pausing methods use without a check. Start begins
 * the ticking, and RunGame activates what is still inactive. For extra time, AddTime extends the
 * timer and Continue resumes play after the countdown; Clear stops the ticking.
 */
#include "game/wagon/simulation/WagonGameLoop.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/loop/IHomeThreadHelper.h"
#include "engine/scene/SceneObject.h"
#include "game/data/games/IWagonGameLibrary.h"
#include "game/wagon/WagonCommands.h"
#include "game/wagon/simulation/WagonDebugConfig.h"
#include "game/wagon/simulation/WagonSceneSettings.h"
#include "game/wagon/simulation/WagonSystems.h"
#include "libs/base/Clock.h"

namespace wagon {

WagonGameLoop::WagonGameLoop() = default;
WagonGameLoop::~WagonGameLoop() = default;

void WagonGameLoop::Prepare(const WagonSessionConfig& sessionConfig,
                            const WagonSceneSettings& wagonSceneSettings, float fullTime,
                            bool hasExtendedTime, const std::string& difficultyStage) {
  _wagonLibrary = LazyInjection<IWagonGameLibrary>()->template_();
  _sessionConfig = sessionConfig;
  _gameState.wagonRoot = &wagonSceneSettings.object();
  _gameState.key = sessionConfig.key;
  _gameState.elapsedTimer.SetTimer(fullTime, 0);
  _wagonSystems = std::make_unique<WagonSystems>(_gameState, WagonDebugConfig::LoadFromResources(),
                                                 _wagonLibrary, _sessionConfig);
  _wagonSystems->RegisterSystems();
  // Sent after SetTimer, because it reports the time left.
  _dispatcher->DispatchCommand(WagonGamePreparedCommand{.levelName = sessionConfig.level,
                                                        .currentTime = _gameState.elapsedTimer.timeLeft,
                                                        .hasExtendedTime = hasExtendedTime,
                                                        .scoreRange = levelConfig().gameplay.score_range,
                                                        .difficultyStage = difficultyStage});
}

void WagonGameLoop::Start() { _homeThread->OnSessionTick.Add(this, &WagonGameLoop::Tick); }

void WagonGameLoop::RunGame() { _wagonSystems->ActivateAllNotActiveSystems(); }

void WagonGameLoop::Tick() {
  // An update can end the round and make the main module drop its pointer to this loop. The local
  // pointer keeps the loop alive until the method returns, which requires that a shared_ptr owns
  // it.
  auto stay = shared_from_this();
  // Warns the player if the wagon's server, which sends the customers, can't be reached.
  _server->TellIfClosed(BackName::WagonGame, 30);
  _gameState.deltaTime = TheClock().deltaTime();
  _wagonSystems->Update();
}

void WagonGameLoop::AddScore(int32_t scoreAmount) {
  _gameState.score += scoreAmount;
  // Sends the new total and not the difference: 50 points and 20 more give 70.
  _dispatcher->DispatchCommand(WagonUpdateScoreCommand{.score = _gameState.score});
}

void WagonGameLoop::CompleteCurrentLevel() {
  auto stay = shared_from_this();
  // A round that is already over isn't ended a second time.
  if (!_gameState.isOver()) _wagonSystems->lifetimeSystem.InvokeGameOver();
}

void WagonGameLoop::PauseGame() {
  // The ticks go on during a pause; the flag, the spawning and the order timers are what stops.
  _gameState.isPaused = true;
  _wagonSystems->spawnSystem.SetActive(false);
  _wagonSystems->orderSystem.SwitchOrderTimers(false);
}

void WagonGameLoop::AddTime(float time) {
  _gameState.elapsedTimer.AddStartTime(time);
  _gameState.elapsedTimer.tick.Shoot();
  // The flag is cleared already here, but spawning and order timers stay off until Continue. The
  // tick event before it tells listeners the new time at once.
  _gameState.isPaused = false;
}

void WagonGameLoop::Continue() {
  _gameState.elapsedTimer.Activate();
  _wagonSystems->spawnSystem.SetActive(true);
  _wagonSystems->orderSystem.SwitchOrderTimers(true);
}

void WagonGameLoop::Clear() {
  _homeThread->OnSessionTick.Remove(this, &WagonGameLoop::Tick);
  // Null if the preparation failed before the systems were created.
  if (_wagonSystems) _wagonSystems->Clear();
}

}  // namespace wagon
