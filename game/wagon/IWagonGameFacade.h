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
  virtual const WagonGameData* wagonGameData() const = 0;  // or null; the event may end during a round
  bool IsEventAvailable() const { return wagonGameData() != nullptr; }
  // `isWidgetVisible`: the window on top lets the event's widget show.
  virtual void WaitAndSendTryStartEvent(bool isWidgetVisible) = 0;

  // ---- before a round
  // Asks the server for a round, or for the one that was left unfinished.
  virtual void LoadGame() = 0;
  virtual TavrekEventWrapper<>& onSessionDataReady() = 0;
  virtual const WagonSessionConfig* wagonSessionData() const = 0;  // or null
  // Whether the unfinished round had been given extra time.
  virtual bool HasExtraTime() const = 0;
  // Takes the player to the wagon. `onComplete` is called when he is there, or at once if the round has no
  // level.
  virtual void RunLoadedGame(Delegate<> onComplete) = 0;

  // ---- during the round
  virtual WagonGameLoop* wagonGameLoop() const = 0;  // or null
  bool IsInWagonMiniGame() const { return wagonGameLoop() != nullptr; }
  virtual int32_t CalculateStarsAquired() const = 0;
  virtual void AddScore(int32_t scoreAmount) = 0;
  virtual void PauseGame() = 0;
  virtual void CompleteCurrentLevel() = 0;

  // ---- when the round's time is over
  virtual void BuyAdditionalTime() = 0;
  // Call ScheduleBuyItems before FinishGame. When the server has confirmed the stars, the lots are bought and
  // the player leaves.
  virtual void ScheduleBuyItems(std::vector<int32_t> lotIndexes) = 0;
  virtual void FinishGame(int32_t starsCount) = 0;
  virtual void Clear() = 0;

  // ---- for developers, once their module is there
  virtual const std::vector<std::string>* AllLevels() const = 0;  // or null
  virtual void LoadRandomGameDebug() = 0;
  virtual void LoadGameDebug(const std::string& levelName) = 0;
};

}  // namespace wagon
