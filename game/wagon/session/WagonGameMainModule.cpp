/*
 * Leads the event and one round at a time, driven by server commands. LoadGame requests a round,
 * the answers pass through OnInitInstance and SendInitGame to OnGameInit, and RunLoadedGame
 * creates the visit, loads the scene and builds the loop. The systems run after the tutorial, if
 * there is one, and the countdown. At the end FinishGame reports the stars, and Leave sends the
 * command whose handler clears the visit and opens the shop. Callbacks from later frames check the
 * visit or the loop first, because Clear can remove both at any stage.
 */
#include "game/wagon/session/WagonGameMainModule.h"

#include <utility>

#include "core/commands/BackName.h"
#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/payloads/games/WagonEnums.h"
#include "core/localisation/Localized.h"
#include "core/requests/ICancellableRequest.h"
#include "core/scenes/ISceneController.h"
#include "core/scenes/SceneType.h"
#include "engine/device/Preferences.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "game/wagon/IWagonGameScreens.h"
#include "game/wagon/WagonCommands.h"
#include "game/wagon/WagonGameSoundManager.h"
#include "game/wagon/WagonStatFlow.h"
#include "game/wagon/simulation/WagonGameLoop.h"
#include "game/wagon/simulation/WagonSceneSettings.h"
#include "gui/common/notifications/INotificationManager.h"
#include "gui/common/splash/SplashScreenShowScreenBlockerTrigger.h"
#include "gui/core/GUITriggers.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace wagon {

std::string WagonGameManagerLocalData::savedInstanceKey() { return ThePreferences().GetText(InstanceKey); }

void WagonGameManagerLocalData::SaveInstanceKey(std::string_view instanceKey) {
  ThePreferences().SetText(InstanceKey, instanceKey);
  ThePreferences().Save();
}

void WagonGameManagerLocalData::ClearAllData() { ThePreferences().Delete(InstanceKey); }

WagonGameMainModule::WagonGameMainModule(ISceneController& sceneController, IRKCommandDispatcher& dispatcher,
                                         IRKCommandServer& commandServer,
                                         gui::INotificationManager& notificationManager,
                                         IWagonGameScreens& screens)
    : _sceneController(sceneController),
      _commandDispatcher(dispatcher),
      _commandServer(commandServer),
      _screens(screens) {
  // If both events come in turn, the second Clear finds no visit and stops before it touches the
  // scene.
  dispatcher.onPreConnect.Add(this, &WagonGameMainModule::Clear);
  dispatcher.onPreLogin.Add(this, &WagonGameMainModule::Clear);
  notificationManager.onSyncReady.Add(this, &WagonGameMainModule::OnNotificationsReady);
}

// The parameter type of a handler decides which command it gets. WagonExitGameCommand is sent by
// this class itself, in Leave.
void WagonGameMainModule::BindHandlers(Handlers& on) {
  on(&WagonGameMainModule::OnSync);
  on(&WagonGameMainModule::OnUpdate);
  on(&WagonGameMainModule::OnDestroy);
  on(&WagonGameMainModule::OnInitInstance);
  on(&WagonGameMainModule::OnGameInit);
  on(&WagonGameMainModule::OnBuyAdditionalTime);
  on(&WagonGameMainModule::OnFinishInstance);
  on(&WagonGameMainModule::OnExitGame);
}

// ---- the wagon event

void WagonGameMainModule::OnSync(const RKSyncWagonGameCommand& sync) {
  CustomLog::Log("[WagonGame] Sync received!");
  // Replaces the whole record, so a field that isn't listed falls back to its default. It is
  // filled before onEventStarted, so that listeners can already read it.
  _wagonGameData = {.id = sync.id,
                    .current_stars = sync.current_stars,
                    .initialized = sync.initialized,
                    .started_at = DateTime::FromUnix(sync.started_at),
                    .store = sync.store,
                    .extra_time = sync.extra_time,
                    .instance_key = sync.instance_key,
                    .instance_status = sync.instance_status,
                    .extra_time_current_match = sync.extra_time_current_match};
  onEventStarted.Shoot();
  _sceneController.SetAdditionalBoundFeature(AdditionalBoundFeature::WagonGame);
  TryShowBubble(false);
}

void WagonGameMainModule::OnUpdate(const RKWagonGameUpdateCommand& update) {
  // An update changes an event that is already known, and carries neither its stars nor its store.
  // Without a sync before it there is nothing to change.
  if (!_wagonGameData) return CustomLog::LogError("Unable to update empty _wagonGameData");
  _wagonGameData->instance_key = update.instance_key;
  _wagonGameData->instance_status = update.instance_status;
  _wagonGameData->extra_time = update.extra_time;
}

// Ends the event, but not a round that is being played.
void WagonGameMainModule::OnDestroy(const RKWagonGameDestroyCommand&) {
  CustomLog::Log("[WagonGame] On destroy received!");
  _wagonGameData.reset();
  _asksUntil = 0;
  // During a visit the configuration stays, because BeginRound still needs it when the scene has
  // finished loading. Clear drops it later.
  if (!_visit) _sessionConfig.reset();
  _sceneController.ResetAdditionalBounds();
  onEventFinished.Shoot();
  _screens.ClearEventBubble();
  // Without the event's data the shop would refuse the purchase, so it is dropped. A player who is
  // already waiting for stars would wait in vain, and is sent back with an error.
  _buy = {};
  if (awaitsStars()) LoseStars();
}

void WagonGameMainModule::OnNotificationsReady() {
  std::string key = WagonGameManagerLocalData::savedInstanceKey();
  // Continues only if the key stored on this device belongs to the event's current round, so that
  // a key left from another round has no effect.
  if (key.empty() || !_wagonGameData || _wagonGameData->instance_key != key) return;
  // In a battle with 2 extra times for the match no bubble appears. With 0, or outside a battle,
  // it does.
  if (!IsRetry() || _wagonGameData->extra_time_current_match < 1) TryShowBubble(true);
}

// The stored marker limits the ordinary bubble to one showing on this device; hasAdditionalTime
// overrides that. The marker is written only after a successful showing, so a failed one is tried
// again at the next call.
void WagonGameMainModule::TryShowBubble(bool hasAdditionalTime) {
  if (ThePreferences().Has(WagonBubbleKey) && !hasAdditionalTime) return;
  if (!_screens.ShowEventBubble()) return CustomLog::LogError("Can't find WagonView on scene!");
  ThePreferences().SetText(WagonBubbleKey, WagonBubbleKey);
}

// ---- the beginning of a round

bool WagonGameMainModule::IsRetry() const {
  return _wagonGameData && !_wagonGameData->instance_key.empty() &&
         _wagonGameData->instance_status == WagonInstanceStatus::battle;
}

// After a call, further calls do nothing until the server has answered or 10 seconds are over.
void WagonGameMainModule::LoadGame() {
  constexpr double Patience = 10;
  const double now = TheClock().realTime();
  // With a call at 100 the limit becomes 110: a call at 104 is ignored, one at 110 goes through.
  // OnGameInit, OnDestroy, Clear and an unreachable server set the limit back to 0.
  if (now < _asksUntil) return;
  _asksUntil = now + Patience;
  WagonStats().LoadBegin();
  // A retry already has the key of its round and skips the preparation. Otherwise the key arrives
  // first, in OnInitInstance, which then continues with SendInitGame.
  if (IsRetry()) {
    CustomLog::Log("[WagonGame] Sending retry game!");
    return SendInitGame(true);
  }
  CustomLog::Log("[WagonGame] Sending prepare game!");
  _commandServer.SendCommandToServer(RKWagonGamePrepareGameInstanceCommand());
}

void WagonGameMainModule::OnInitInstance(const RKWagonGameInitInstanceCommand& instance) {
  CustomLog::Log("[WagonGame] On init instance received!");
  if (!_wagonGameData) return CustomLog::LogError("Can't create game instance before sync!");
  CustomLog::Log("[WagonGame] Instance key: " + instance.instance_key);
  // The key must be stored before SendInitGame, which reads it from here.
  _wagonGameData->instance_key = instance.instance_key;
  _wagonGameData->instance_status = instance.instance_status;
  _wagonGameData->difficulty_stage = instance.difficulty_stage;
  SendInitGame(false);
}

// Drops the request if the wagon's server can't be reached. A late answer would open the start window while
// the player is doing something else.
void WagonGameMainModule::SendInitGame(bool isRetry) {
  // Needs _wagonGameData, which both callers have checked. Resetting the limit lets the player ask
  // again at once instead of waiting for the rest of the 10 seconds.
  if (!_commandServer.IsOpen(BackName::WagonGame)) {
    _asksUntil = 0;
    return _commandServer.TellIfClosed(BackName::WagonGame, 0);
  }
  const std::string& key = _wagonGameData->instance_key;
  CustomLog::Log(Format("[WagonGame] Sending init game command. Retry status: {0} :: {1}",
                        isRetry ? "True" : "False", key));
  _commandServer.SendCommandToServer(RKWagonInitGameCommand{.key = key, .is_retry = isRetry},
                                     BackName::WagonGame);
}

void WagonGameMainModule::OnGameInit(const WagonSessionConfig& config) {
  CustomLog::Log("[WagonGame] Game init received!");
  if (!_wagonGameData) return;  // the event has ended meanwhile
  _asksUntil = 0;
  // Stored before onSessionDataReady, whose listeners may read it. An empty level is logged but
  // still announced; RunLoadedGame deals with it.
  _sessionConfig = config;
  if (config.level.empty()) CustomLog::LogError("No level received from xclient.wagon_game.init command");
  onSessionDataReady.Shoot();
}

// The scene is loaded in a later frame. The player may have left the wagon by then.
void WagonGameMainModule::RunLoadedGame(Delegate<> onComplete) {
  // The check of _visit prevents a second scene from being loaded on top of the first.
  if (!_sessionConfig || _visit) return CustomLog::LogError("game not ready");
  // Without a level there is nothing to visit. The caller still gets his callback, and the
  // configuration is dropped so that it can't be run again.
  if (_sessionConfig->level.empty()) {
    _sessionConfig.reset();
    return onComplete();
  }
  // The callback holds the visit only weakly. If Clear has dropped it, the callback does nothing,
  // even when a new visit has begun since, because it checks its own visit and not _visit.
  _visit = std::make_shared<Visit>();
  TheScenes().Load(LevelSceneName, SceneMode::additive,
                   [this, onComplete, visit = std::weak_ptr(_visit)](bool) {
                     if (visit.expired()) return;
                     onComplete();
                     BeginRound();
                   });
  _sceneController.ChangeScene(SceneType::wagonScene);
}

// If the round can't be built, the player returns to his shop.
void WagonGameMainModule::BeginRound() {
  // A failure can leave the visit half built, with the scene or the loop still null. Clear allows
  // for both.
  bool isBuilt = CatchAndLog("a round of the wagon game", [this] {
    _visit->scene = WagonSceneSettings::Find();
    _visit->scene->OnSceneActive();
    WagonGameSoundManager::SetShopSoundTagsActive(false);
    _screens.OpenHub();
    ActivateGameLogic();
  });
  if (!isBuilt) Leave();
}

void WagonGameMainModule::ActivateGameLogic() {
  const WagonGameData* event = wagonGameData();
  _visit->round = std::make_shared<WagonGameLoop>();
  // The event may have ended while the scene was loading. The round is then prepared without
  // extended time and with an empty difficulty stage.
  _visit->round->Prepare(*_sessionConfig, *_visit->scene, _sessionConfig->duration,
                         event && event->extra_time.current > 0, event ? event->difficulty_stage : "");
  WagonStats().GamePrepare(*_sessionConfig, event);
  _screens.ClearEventBubble();
  // From here on the round counts as begun on this device. OnNotificationsReady compares this key,
  // and FinishGame deletes it.
  WagonGameManagerLocalData::SaveInstanceKey(_sessionConfig->key);

  if (_sessionConfig->level_data.is_tutorial != 1) return StartGame();
  // A reconnect closes the tutorial's window too, but must not start the game. Therefore the callback belongs
  // to gameLoop(), which the reconnect destroys first.
  _screens.ShowTutorial({gameLoop(), [this] { StartGame(); }});
}

void WagonGameMainModule::StartGame() {
  // The loop ticks while the countdown is shown, but RunGame activates the remaining systems only
  // afterwards.
  _screens.ShowCountdown({this, &WagonGameMainModule::RunGame});
  gameLoop()->Start();
}

// If the wagon's server can't be reached, the player returns to his shop, and can try again later.
void WagonGameMainModule::RunGame() {
  // The countdown's callback belongs to this module, which outlives the round, so the loop may be
  // gone by now.
  if (!gameLoop()) return CustomLog::LogWarning("Try to start game when _gameLoop is empty");
  if (!_commandServer.IsOpen(BackName::WagonGame)) {
    _commandServer.TellIfClosed(BackName::WagonGame, 0);
    return Leave();
  }
  // If the event has ended, there is no key to report, and the round runs without telling the
  // server.
  if (_wagonGameData)
    _commandServer.SendTransactionToServer(RKWagonGameRunCommand{.key = _wagonGameData->instance_key},
                                           {.ifRefused = IfRefused::connectAnew}, BackName::WagonGame);
  gameLoop()->RunGame();
  WagonStats().GameStart();
}

// ---- the end of a round

void WagonGameMainModule::OnBuyAdditionalTime(const WagonBuyAdditionalTimeGameCommand& command) {
  // The command comes from the shop module. AddTime extends the timer first, and play resumes
  // after the countdown. That callback belongs to the loop, so it ends with the round.
  if (!gameLoop()) return;
  WagonStats().GameExtendedTime();
  gameLoop()->AddTime(command.time);
  _screens.ShowCountdown({gameLoop(), &WagonGameLoop::Continue});
}

void WagonGameMainModule::LeaveWhenStarsAreAwarded(Delegate<> buy) {
  if (!_visit) return;
  // Kept in the module and not in the visit, so that the purchase survives when the player cancels
  // the waiting and Clear drops the visit.
  _buy = std::move(buy);
  // Must be set before the screen is blocked, because awaitsStars() reads it and a cancellation
  // leaves the wagon only if it is true.
  _visit->stars = std::make_shared<DefaultCancellable>();
  // The player can cancel the waiting.
  _visit->stars->onCancel.Add(this, &WagonGameMainModule::LeaveWithoutStars);
  _commandDispatcher.DispatchCommand(
      gui::SplashScreenShowScreenBlockerTrigger{.cancelHandler = _visit->stars});
}

void WagonGameMainModule::FinishGame(int32_t starsCount) {
  // The round is over on this device whether or not the report can be sent, so the stored key and
  // the extra time for the match go first.
  WagonGameManagerLocalData::ClearAllData();
  if (_wagonGameData) _wagonGameData->extra_time_current_match = 0;
  CustomLog::Log("[WagonGame] Sending finish game!");
  if (!_wagonGameData || _wagonGameData->instance_key.empty()) {
    CustomLog::LogError(_wagonGameData ? "Instance key is null or empty! Can't send finish game!"
                                       : "Wagon data is null! Can't send finish game");
    // With 3 stars the player sees an error, because they can't be credited. With 0 he has lost
    // nothing and simply leaves.
    return starsCount > 0 ? LoseStars() : Leave();
  }
  _wagonGameData->current_stars = starsCount;
  _commandServer.SendCommandToServer(
      RKWagonGameFinishGameCommand{.key = _wagonGameData->instance_key, .stars = starsCount},
      BackName::WagonGame);
  // If the wagon's server can't be reached, it gets the stars later, and the player doesn't wait.
  if (!_commandServer.IsOpen(BackName::WagonGame)) LeaveWithoutStars();
}

void WagonGameMainModule::OnFinishInstance(const RKWagonGameFinishInstanceCommand& finish) {
  CustomLog::Log("[WagonGame] On finish instance received!");
  if (!_wagonGameData) return;
  _wagonGameData->instance_key = finish.instance_key;
  // The server's count replaces the one FinishGame has set. This must happen before the purchase
  // below, which is checked against it.
  _wagonGameData->current_stars = finish.current_stars;
  _wagonGameData->instance_status = finish.instance_status;
  onStarsAwarded.Shoot();
  // Without a pending purchase the confirmation only updates the data and informs the listeners.
  if (!_buy) return;
  // The exchange empties _buy before the call, so a repeated confirmation can't buy twice. An
  // error in the purchase is logged and prevents neither the final command nor the return to the
  // shop. If the player has left already, LeaveWithoutStars does nothing.
  CatchAndLog("the purchase of the wagon's lots", std::exchange(_buy, {}));
  _commandServer.SendCommandToServer(RKWagonGameFinalizeInstanceCommand());
  LeaveWithoutStars();
}

void WagonGameMainModule::LeaveWithoutStars() {
  if (awaitsStars()) Leave();
}

void WagonGameMainModule::LoseStars() {
  _commandDispatcher.DispatchCommand(
      gui::ShowWarningTrigger{.code = localisation::Localized("error/message/default")});
  Leave();
}

// Goes through the command, so that each sender of it gets the same exit from OnExitGame.
void WagonGameMainModule::Leave() { _commandDispatcher.DispatchCommand(WagonExitGameCommand()); }

void WagonGameMainModule::OnExitGame(const WagonExitGameCommand&) {
  // Must come before Clear, after which gameLoop() is null. A visit whose loop was never created
  // isn't counted as finished.
  if (gameLoop()) WagonStats().GameFinish();
  Clear();
  _sceneController.ChangeScene(SceneType::shopScene);
}

void WagonGameMainModule::Clear() {
  _screens.ClearEventBubble();
  _asksUntil = 0;
  _sessionConfig.reset();
  // Taken out of _visit first, so that awaitsStars() is already false when Cancel below calls
  // LeaveWithoutStars; otherwise that would send another exit command. The local pointer keeps the
  // loop alive until the end of this method. _buy is left alone on purpose: a confirmation may
  // still arrive in the shop.
  const std::shared_ptr<Visit> visit = std::exchange(_visit, nullptr);
  if (!visit) return;
  // The scene is unloaded in a later frame, and therefore hidden until then.
  TheScenes().Unload(LevelSceneName);
  // Null if the player leaves before the scene has loaded.
  if (visit->scene) visit->scene->object().SetActive(false);
  _sceneController.ApplyActiveSceneCameraSettings();
  WagonGameSoundManager::SetShopSoundTagsActive(true);
  if (visit->round) visit->round->Clear();
  _screens.CloseHub();
  // If the player's own cancellation led here, the request is already canceled and isn't canceled
  // again.
  if (visit->stars && !visit->stars->canceled()) visit->stars->Cancel();
}

}  // namespace wagon
