#pragma once

#include <string>
#include <vector>

#include "core/events/TavrekEventWrapper.h"
#include "libs/base/Delegate.h"

namespace payloads {
struct WagonSessionConfig;
}

namespace wagon {

class WagonGameLoop;
struct WagonGameData;

// The interface of the wagon game for its screens and the rest of the game.
class IWagonGameFacade {
 public:
  virtual ~IWagonGameFacade() = default;

  // ---- the event
  virtual TavrekEventWrapper<>& onEventStarted() = 0;
  virtual TavrekEventWrapper<>& onEventFinished() = 0;
  // Null while no event runs. An event can end during a round.
  virtual const WagonGameData* wagonGameData() const = 0;
  bool IsEventAvailable() const { return wagonGameData() != nullptr; }
  // Call it when another window comes to the front. The server is asked for a new event only while the
  // event's widget is visible.
  virtual void WaitAndSendTryStartEvent(bool isWidgetVisible) = 0;

  // ---- before a round
  // Asks the server for the unfinished round, or for a new one.
  virtual void LoadGame() = 0;
  virtual TavrekEventWrapper<>& onSessionDataReady() = 0;
  virtual const WagonSessionConfig* wagonSessionData() const = 0;  // null if the server has sent none
  // Whether there is an unfinished round with extra time.
  virtual bool HasExtraTime() const = 0;
  // Takes the player to the wagon, and calls `onComplete` when the wagon's scene is loaded. If the server
  // sent no level, only calls `onComplete`.
  virtual void RunLoadedGame(Delegate<> onComplete) = 0;

  // ---- during the round
  virtual WagonGameLoop* wagonGameLoop() const = 0;  // null outside a round
  bool IsInWagonMiniGame() const { return wagonGameLoop() != nullptr; }
  virtual int32_t CalculateStarsAquired() const = 0;
  virtual void AddScore(int32_t scoreAmount) = 0;
  virtual void PauseGame() = 0;
  virtual void CompleteCurrentLevel() = 0;

  // ---- when the round's time is over
  virtual void BuyAdditionalTime() = 0;
  // Must be called before FinishGame. `lotIndexes` are indices in WagonGameData::store. When the server has
  // confirmed the stars, these rewards are bought, and the player leaves the wagon.
  virtual void ScheduleBuyItems(std::vector<int32_t> lotIndexes) = 0;
  virtual void FinishGame(int32_t starsCount) = 0;
  virtual void Clear() = 0;

  // ---- for developers. Before CreateDebugModule is called, AllLevels returns null, and the others do
  // nothing.
  virtual const std::vector<std::string>* AllLevels() const = 0;
  virtual void LoadRandomGameDebug() = 0;
  virtual void LoadGameDebug(const std::string& levelName) = 0;
};

}  // namespace wagon
