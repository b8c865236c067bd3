/*
 * Takes the player into another player's shop and back. Request asks the server and blocks the
 * screen, ViewShop uses the order of the requests to judge whether an answer is for the player in
 * _host, and Enter loads the shop into the temporary container before it changes the scene and
 * opens the overlay. The visit ends through OnReturn, a move to another scene or a reconnect, and
 * each of these clears the container.
 */
#include "gui/shop/visit/ShopVisitManager.h"

#include <algorithm>

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/views/BindingCommands.h"
#include "core/scenes/ISceneController.h"
#include "game/customers/services/ICustomersHideService.h"
#include "game/customisation/ICustomisationManager.h"
#include "game/customisation/avatar/PlayerAvatarView.h"
#include "game/guild/GuildPresenterTriggers.h"
#include "game/scene/camera/CameraManager.h"
#include "game/shop/IShopStateManager.h"
#include "game/shop/items/IMapItemManager.h"
#include "game/shop/layout/IShopBuilderManager.h"
#include "game/shop/layout/MapData.h"
#include "game/shop/outside/ExternalItemsCommands.h"
#include "game/shop/scene/INeighborShopManager.h"
#include "game/shop/walls/IShopSurfaceKitsModel.h"
#include "gui/common/splash/ScreenBlockerRequest.h"
#include "gui/common/splash/SplashScreenShowScreenBlockerTrigger.h"
#include "gui/controls/GUIUtils.h"
#include "gui/core/IGUIManager.h"
#include "gui/localisation/Texts.h"
#include "gui/profile/PlayerShopVisitPresenter.h"
#include "libs/base/Clock.h"
#include "libs/logging/CustomLog.h"

namespace shop_gui {

ShopVisitManager::ShopVisitManager(IRKCommandDispatcher& dispatcher, IRKCommandServer& server,
                                   ISceneController& scenes, IGUIManager& guiManager,
                                   IShopStateManager& state)
    : _dispatcher(dispatcher),
      _server(server),
      _sceneController(scenes),
      _guiManager(guiManager),
      _shopState(state) {
  scenes.onSceneChanged.Add(this, &ShopVisitManager::OnSceneChanged);
}

void ShopVisitManager::BindHandlers(Handlers& on) {
  on(&ShopVisitManager::ViewShop);
  on(&ShopVisitManager::SetupVisitingPlayerAvatarCommand);
}

// ---- starting a visit

void ShopVisitManager::Request(int64_t userId, const RKUserInfo& userInfo,
                               std::shared_ptr<guild::GuildDataWrapper> guildInfo) {
  StopWaiting();
  _host = {userId, userInfo, std::move(guildInfo)};
  _blockScreen = std::make_shared<ButtonCancellableRequest>();
  _blockScreen->onCancel.Add(this, &ShopVisitManager::OnUserClickCancel);
  _dispatcher.DispatchCommand(SplashScreenShowScreenBlockerTrigger{.cancelHandler = _blockScreen});
  const double now = TheClock().time();
  // Requests that got no answer in time are dropped. If they stayed, later answers would be
  // matched to the wrong requests.
  std::erase_if(_unanswered, [now](const Asked& asked) { return now > asked.at + AnswerIsLostAfter; });
  _unanswered.push_back({userId, now});
  _server.SendCommandToServer(RKGetUserShop{.user_id = userId}, BackName::UserInfo);
}

void ShopVisitManager::StopWaiting() {
  // The field is emptied before Cancel runs, so code that Cancel calls already finds no blocker
  // here.
  if (auto blocker = std::exchange(_blockScreen, nullptr)) blocker->Cancel();
}

void ShopVisitManager::OnUserClickCancel() {
  // Without a blocker ViewShop ignores the answer, so a cancelled shop doesn't open late. The
  // request stays in _unanswered, because its answer may still arrive and has to be counted.
  _blockScreen.reset();
  _doubt.Kill();
}

void ShopVisitManager::ViewShop(const RKUserShopInfo& info) {
  CustomLog::LogDebug("Shop received");
  // The answer is surely the right one only if all open requests are for the current host. This is
  // also true when the list is empty.
  const bool isHis =
      std::ranges::all_of(_unanswered, [this](const Asked& asked) { return asked.userId == _host.userId; });
  const double apart = _unanswered.empty() ? 0 : _unanswered.back().at - _unanswered.front().at;
  // Each answer uses up the oldest request, even if the player has cancelled it, so this must come
  // before the check of the blocker.
  if (!_unanswered.empty()) _unanswered.pop_front();
  if (!_blockScreen) return CustomLog::LogWarning("skip loading temp shop (userId == 0)");
  if (isHis) return Enter(info);
  // This may be the answer to an earlier request, for another player's shop. The right answer would then
  // follow after about the time between the two requests. If none comes, this is the right shop.
  _doubt.Kill();
  // With requests for A at 10 s and B at 14 s, the first answer waits 4 + 1 = 5 seconds. If a
  // second one arrives in that time, only B is left in the list and its shop opens at once.
  _doubt = Sequence(this).AppendInterval(float(apart) + 1).OnComplete([this, info] {
    // The wait is over, so the requests still in the list count as lost.
    _unanswered.clear();
    Enter(info);
  });
}

void ShopVisitManager::Enter(const RKUserShopInfo& info) {
  StopWaiting();
  if (!info.map || !info.surfaces) return FailLoading("data == null");
  if (_shopState.isNeighbor()) {
    TheGame::temporaryIoC().ClearInstances();  // removes the shop that the player has visited until now
  } else {
    // Stored only when the visit starts from outside. A player who goes from one visited shop
    // straight to another still returns to the scene before the first.
    _lastScene = _sceneController.ActiveScene();
    _isGuild = _guiManager.WindowInStack("GuildGuiWindow");
  }
  std::optional<Vector2> cameraPoint = TryLoadTempShop(info);
  if (!cameraPoint) {
    // The shop visited until now is already gone from the container, so the player has to go back
    // to the last scene. On a first visit the scene hasn't changed yet, and removing the partly
    // loaded shop is enough.
    if (_shopState.isNeighbor())
      OnReturn();
    else
      ClearNeighboursShop();
    return FailLoading("loading error");
  }

  _shopState.StartLoad();
  _sceneController.ChangeScene(SceneType::shopScene);
  scene::CameraManager::instance()->TeleportToPoint(*cameraPoint);
  _guiManager.Reset();
  auto overlay = NewPresenter<profile_gui::PlayerShopVisitPresenter>();
  overlay->onReturn.Add(this, &ShopVisitManager::OnReturn);
  overlay->ShowWindow(_host.userId, _host.info, _host.guild.get());
  _customersHideService->Hide();
}

std::optional<Vector2> ShopVisitManager::TryLoadTempShop(const RKUserShopInfo& info) {
  // Filled by the last step of the load, so it stays empty if an earlier step throws. Enter takes
  // an empty result as failure.
  std::optional<Vector2> cameraPoint;
  CatchAndLog("loading a visited shop", [&] {
    IIoC& visited = TheGame::temporaryIoC();
    visited.Require<INeighborShopManager>();  // must be created before the layout is loaded
    visited.Require<IShopSurfaceKitsModel>().Sync({.surface_kits = info.surfaces->surface_kits});
    visited.Require<IShopBuilderManager>().Sync(MapData::Split(*info.map).At(ShopMapID));
    _dispatcher.DispatchCommand(
        UpdateExternalItemsCommand{.externalItems = info.external_items, .otherUser = true});
    // The camera starts at the counter, so a shop without one counts as a failed load.
    MapItemOnGridPtr counter = visited.Require<IMapItemManager>().GetCounter();
    if (!counter) throw InvalidOperationError("The shop has no counter");
    cameraPoint = counter->wrapper->mapPosition.visualPosition();
  });
  return cameraPoint;
}

void ShopVisitManager::FailLoading(std::string_view why) {
  CustomLog::LogWarning(Format("fail loading temp shop ({0})", why));
  _host = {};
  GUIUtils::Show(Localized("error/load_profile/title"), Localized("error/load_profile/description"),
                 Localized("gui/general/button/continue"));
}

void ShopVisitManager::SetupVisitingPlayerAvatarCommand(const BindVisitingPlayerAvatarCommand& command) {
  LazyInjection<customisation::ICustomisationManager> wardrobe;
  command.view->SyncCustomisations(wardrobe->ConvertPartsToCustomisationItems(_host.info.avatar));
}

// ---- ending a visit

void ShopVisitManager::OnReturn() {
  // This can already end the visit through OnSceneChanged. If the last scene is the shop's own,
  // however, that handler returns early, and the call of EndVisit below does the work.
  _sceneController.ChangeScene(_lastScene);
  EndVisit();
  if (_isGuild) _dispatcher.DispatchCommand(guild::CreateGuildPresenterTrigger{.isAutoShowMainPanel = true});
}

// The player has left the shop's scene, for example for a battle, so the visit ends.
void ShopVisitManager::OnSceneChanged(SceneType scene) {
  if (scene == SceneType::shopScene) return;
  StopWaiting();
  EndVisit();
}

void ShopVisitManager::EndVisit() {
  // Makes a second call harmless and keeps ordinary scene changes, without a visit, from touching
  // the customers.
  if (!_shopState.isNeighbor()) return;
  ClearNeighboursShop();
  _customersHideService->Show();
}

void ShopVisitManager::OnReConnect() {
  StopWaiting();
  // Answers that arrive after the reconnect are matched only against requests made since then.
  _unanswered.clear();
  if (_shopState.isNeighbor()) ClearNeighboursShop();
}

void ShopVisitManager::ClearNeighboursShop() {
  _host = {};
  TheGame::temporaryIoC().ClearInstances();
  _shopState.Return();
}

}  // namespace shop_gui
