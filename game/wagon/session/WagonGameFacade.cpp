/*
 * Builds the modules of the wagon game and routes calls to them. The main module comes first,
 * because the shop and the start-event module are constructed with a reference to it. Calls about
 * score, pause and completion look up the running loop anew each time, and do nothing, or give 0,
 * while no round exists.
 */
#include "game/wagon/session/WagonGameFacade.h"

#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/games/WagonEnums.h"
#include "core/commands/payloads/games/WagonPayloads.h"
#include "core/commands/time/ISchedulerService.h"
#include "core/container/IIoC.h"
#include "core/container/IoCUtility.h"
#include "core/scenes/ISceneController.h"
#include "game/economy/rewards/IRewardTaskService.h"
#include "game/wagon/IWagonGameScreens.h"
#include "game/wagon/WagonGameData.h"
#include "game/wagon/session/WagonGameDebugModule.h"
#include "game/wagon/session/WagonGameStartEventModule.h"
#include "game/wagon/session/WagonShopModule.h"
#include "game/wagon/simulation/WagonGameLoop.h"
#include "gui/common/notifications/INotificationManager.h"

namespace wagon {
namespace {

// The main module is handed over explicitly, so that modules share this one instance. The
// remaining constructor arguments come from the container.
template <class Module>
std::shared_ptr<Module> MakeModule(IIoC& ioc, Ref<WagonGameMainModule> mainModule) {
  return IoCUtility::InstantiateWithDependencies<Module>(ioc, mainModule);
}

}  // namespace

WagonGameFacade::WagonGameFacade(IIoC& ioc)
    : _ioc(ioc),
      _main(IoCUtility::InstantiateWithDependencies<WagonGameMainModule>(ioc)),
      _shop(MakeModule<WagonShopModule>(ioc, _main.get())),
      _startEvent(MakeModule<WagonGameStartEventModule>(ioc, _main.get())) {}

void WagonGameFacade::WaitAndSendTryStartEvent(bool isWidgetVisible) {
  _startEvent->WaitAndSendTryStartEvent(isWidgetVisible);
}

bool WagonGameFacade::HasExtraTime() const {
  const WagonGameData* event = wagonGameData();
  // Extra time counts only during a battle: with extra_time_current_match at 2 but another status,
  // the result is false.
  return event && event->instance_status == WagonInstanceStatus::battle &&
         event->extra_time_current_match > 0;
}

// ---- a round

int32_t WagonGameFacade::CalculateStarsAquired() const {
  const WagonGameLoop* loop = wagonGameLoop();
  return loop ? loop->levelConfig().GetScoreStarsByScore(loop->gameState().score) : 0;
}

void WagonGameFacade::AddScore(int32_t scoreAmount) {
  if (WagonGameLoop* loop = wagonGameLoop()) loop->AddScore(scoreAmount);
}

void WagonGameFacade::PauseGame() {
  if (WagonGameLoop* loop = wagonGameLoop()) loop->PauseGame();
}

void WagonGameFacade::CompleteCurrentLevel() {
  if (WagonGameLoop* loop = wagonGameLoop()) loop->CompleteCurrentLevel();
}

void WagonGameFacade::BuyAdditionalTime() { _shop->BuyAdditionalTime(); }

void WagonGameFacade::ScheduleBuyItems(std::vector<int32_t> lotIndexes) {
  // The purchase is delayed because TryBuyShopItems compares the price with the event's stars,
  // which the server's confirmation updates first. An empty choice still waits and returns the
  // player to his shop, but buys nothing.
  _main->LeaveWhenStarsAreAwarded({this, [this, lots = std::move(lotIndexes)] {
                                     if (!lots.empty()) _shop->TryBuyShopItems(lots);
                                   }});
}

// ---- for developers

void WagonGameFacade::CreateDebugModule() {
  // A second call keeps the existing module. Until the first one, AllLevels gives null and the
  // debug loaders do nothing.
  if (!_debug) _debug = MakeModule<WagonGameDebugModule>(_ioc, _main.get());
}

const std::vector<std::string>* WagonGameFacade::AllLevels() const {
  return _debug ? &_debug->AllLevels() : nullptr;
}

void WagonGameFacade::LoadRandomGameDebug() {
  if (_debug) _debug->LoadRandomGameDebug();
}

void WagonGameFacade::LoadGameDebug(const std::string& levelName) {
  if (_debug) _debug->LoadGameDebug(levelName);
}

}  // namespace wagon
