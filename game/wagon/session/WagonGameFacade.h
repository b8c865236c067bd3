/*
 * Offers one interface to the wagon game; the inline calls go straight to the main module, which
 * keeps the state of event and round. A round is requested with LoadGame, announced by
 * onSessionDataReady and entered with RunLoadedGame. Call ScheduleBuyItems before FinishGame: if
 * the server can't be reached, FinishGame returns the player at once only when the waiting has
 * already begun.
 */
#pragma once

#include <memory>
#include <string>
#include <vector>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/events/TavrekEventWrapper.h"
#include "game/wagon/IWagonGameFacade.h"
#include "game/wagon/session/WagonGameMainModule.h"
#include "libs/base/Delegate.h"

namespace core {
class IIoC;
}
namespace payloads {
struct WagonSessionConfig;
}

namespace wagon {

class WagonGameDebugModule;
class WagonGameLoop;
class WagonGameStartEventModule;
class WagonShopModule;
struct WagonGameData;

// Owns the modules of the wagon game, and passes each call to the module that handles it.
class WagonGameFacade final : public IWagonGameFacade, public BaseRKCommandSubscriber {
 public:
  explicit WagonGameFacade(IIoC& ioc);

  TavrekEventWrapper<>& onEventStarted() override { return _main->onEventStarted; }
  TavrekEventWrapper<>& onEventFinished() override { return _main->onEventFinished; }
  // Points into the main module's state and becomes invalid when the event ends, so ask again
  // instead of keeping it.
  const WagonGameData* wagonGameData() const override { return _main->wagonGameData(); }
  void WaitAndSendTryStartEvent(bool isWidgetVisible) override;

  void LoadGame() override { _main->LoadGame(); }
  TavrekEventWrapper<>& onSessionDataReady() override { return _main->onSessionDataReady; }
  const WagonSessionConfig* wagonSessionData() const override { return _main->sessionConfig(); }
  bool HasExtraTime() const override;
  bool IsRetry() const { return _main->IsRetry(); }
  // The callback runs once the scene is loaded, or immediately if the round has no level. It isn't
  // called if no round is ready or a visit is already going on.
  void RunLoadedGame(Delegate<> onComplete) override { _main->RunLoadedGame(std::move(onComplete)); }

  WagonGameLoop* wagonGameLoop() const override { return _main->gameLoop(); }
  int32_t CalculateStarsAquired() const override;
  void AddScore(int32_t scoreAmount) override;
  void PauseGame() override;
  void CompleteCurrentLevel() override;

  void BuyAdditionalTime() override;
  void ScheduleBuyItems(std::vector<int32_t> lotIndexes) override;
  void FinishGame(int32_t starsCount) override { _main->FinishGame(starsCount); }
  void Clear() override { _main->Clear(); }

  // Enables the functions below, for developers. The game never calls it.
  void CreateDebugModule();
  const std::vector<std::string>* AllLevels() const override;
  void LoadRandomGameDebug() override;
  void LoadGameDebug(const std::string& levelName) override;

 private:
  IIoC& _ioc;
  // Declared before the other modules, so it is constructed before them and released after them.
  std::shared_ptr<WagonGameMainModule> _main;
  std::shared_ptr<WagonShopModule> _shop;
  std::shared_ptr<WagonGameStartEventModule> _startEvent;
  std::shared_ptr<WagonGameDebugModule> _debug;
};

}  // namespace wagon
