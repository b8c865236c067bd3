/*
 * Moves the round's timers forward by the state's deltaTime and reacts when the round's clock runs
 * out. One system advances the timers of the furniture and orders. The other advances the clock
 * and listens to it: ticks become time commands, and completion pauses the game and reports the
 * result.
 */
#include "game/wagon/simulation/WagonTimeSystems.h"

#include <utility>

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/payloads/games/WagonPayloads.h"
#include "game/wagon/IWagonGameFacade.h"
#include "game/wagon/WagonCommands.h"
#include "game/wagon/WagonGameData.h"
#include "game/wagon/WagonGameSoundManager.h"
#include "game/wagon/WagonStatFlow.h"
#include "game/wagon/WagonTimerComponent.h"
#include "game/wagon/customers/WagonOrderEntity.h"
#include "game/wagon/furniture/WagonFurniture.h"
#include "game/wagon/simulation/WagonGameState.h"

namespace wagon {
namespace {

// An inactive timer keeps its time. An active one completes in the same update in which its time
// reaches 0.
void Advance(WagonTimerComponent& timer, float deltaTime) {
  if (!timer.active) return;
  timer.Update(deltaTime);
  if (timer.timeLeft <= 0) timer.Complete();
}

}  // namespace

void WagonTimerSystem::Update(WagonGameState& gameState) {
  auto advanceAll = [&](const auto& owners) {
    // An index stays usable if the list grows while a timer completes, whereas an iterator might
    // not.
    for (size_t i = 0; i < owners.size(); ++i) Advance(owners[i]->timer, gameState.deltaTime);
  };
  advanceAll(gameState.dispensers);
  advanceAll(gameState.workbenches);
  advanceAll(gameState.orders);
}

void WagonLifetimeSystem::Create(const WagonGameSetup& setup) {
  _gameState = &setup.gameState;
  _levelConfig = &setup.level;
  // The clock belongs to the game state, not to this system, so Clear has to remove both listeners
  // again.
  _gameState->elapsedTimer.tick.AddListener(this, &WagonLifetimeSystem::OnTick);
  _gameState->elapsedTimer.complete.AddListener(this, &WagonLifetimeSystem::OnTimeOut);
  _ambient = WagonGameSoundManager::PlayAmbient();
}

void WagonLifetimeSystem::Update(WagonGameState& gameState) {
  Advance(gameState.elapsedTimer, gameState.deltaTime);
}

void WagonLifetimeSystem::Clear(WagonGameState& gameState) {
  gameState.elapsedTimer.tick.RemoveListener(this, &WagonLifetimeSystem::OnTick);
  gameState.elapsedTimer.complete.RemoveListener(this, &WagonLifetimeSystem::OnTimeOut);
  StopAmbient();
}

void WagonLifetimeSystem::StopAmbient() {
  // The handle is emptied before the fade begins, so Clear doesn't fade the sound a second time
  // after an earlier StopAmbient.
  if (_ambient) std::exchange(_ambient, {}).FadeOut(1);
}

void WagonLifetimeSystem::OnTick() {
  // Without an event there is no extra time to offer, and the flag is false.
  const WagonGameData* event = _wagonGameFacade->wagonGameData();
  _commandDispatcher->DispatchCommand(
      WagonUpdateTimeCommand{.currentTime = _gameState->elapsedTimer.timeLeft,
                             .hasExtensionTime = event && event->extra_time.current > 0});
}

// Runs when the clock reaches 0, and also when InvokeGameOver completes it early. The game is
// paused first, before any command goes out.
void WagonLifetimeSystem::OnTimeOut() {
  _wagonGameFacade->PauseGame();
  const WagonGameData* event = _wagonGameFacade->wagonGameData();
  if (!event) {  // the event has ended meanwhile: there is nothing to win
    WagonStats().GameStop();
    return _commandDispatcher->DispatchCommand(WagonExitGameCommand());
  }
  int64_t eventId = event->id;
  _commandDispatcher->DispatchCommand(
      WagonGameTimoutCommand{.score = _gameState->score,
                             .scoreRange = _levelConfig->gameplay.score_range,
                             .stars = _levelConfig->GetScoreStarsByScore(_gameState->score),
                             .time = _gameState->elapsedTimer.startTime,
                             .extraTime = event->extra_time,
                             .endGameShown = eventId == WagonGameState::lastShownWagonEventId()});
  // Must come after the comparison above. With -1 stored, the first timeout in event 7 sends
  // endGameShown as false and then stores 7, so the next one in that event sends true. Stored
  // earlier, the id would match every time.
  WagonGameState::SetLastShownWagonEventId(eventId);
  WagonStats().GameStop();
}

}  // namespace wagon
