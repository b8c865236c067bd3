#include "core/start/GameController.h"

#include "core/application/IApplicationHoldService.h"
#include "core/application/IApplicationStatusService.h"
#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/developer/TestCommands.h"
#include "core/commands/server/ErrorCommands.h"
#include "core/commands/session/SessionCommands.h"
#include "core/filesync/IDictSyncSystem.h"
#include "core/localisation/ChangeLocaleTrigger.h"
#include "core/localisation/ILocalization.h"
#include "core/logging/RovlogHelper.h"
#include "core/login/IKinswayConnect.h"
#include "core/loop/IHomeThreadHelper.h"
#include "core/network/IRKServerFacade.h"
#include "core/settings/IGameSettingsManager.h"
#include "core/start/CallIfPresent.h"
#include "core/start/FeatureStarter.h"
#include "core/start/GameConnection.h"
#include "core/start/GameStateReporter.h"
#include "core/start/ISplashScreenHelper.h"
#include "core/start/StartGameSessionGoalTrigger.h"
#include "core/start/ThirdPartyServices.h"
#include "external/IExternalSdkInitializer.h"
#include "game/ads/IMobileNotificationsManager.h"
#include "game/player/IAppUpdateService.h"
#include "libs/account/MergeConflictResolutionVariant.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"
#include "libs/tasks/BrambleTasksUtilities.h"

namespace core {

using enum TavrekEventListenerStrategy;

namespace {

constexpr double ShortestBan = 60;  // seconds
// Seconds in the background after which the client logs in again. If the player is a guest only because his
// own account couldn't be reached, this login tries his own account again.
constexpr float LongAway = 600;

}  // namespace

GameController::GameController(
    GameConnection& connection, GameStateReporter& states, FeatureStarter& features,
    ThirdPartyServices& outsideServices, ISplashScreenHelper& splash, IKinswayConnect& kinsway,
    network::IRKServerFacade& server, commands::IRKCommandDispatcher& commandDispatcher,
    commands::IRKCommandServer& commandServer, external::IExternalSdkInitializer& externalSdks,
    IApplicationStatusService& applicationStatus, IApplicationHoldService& applicationHoldService,
    IHomeThreadHelper& homeThread, localisation::ILocalization& localization, IIoC& ioc)
    : _connection(connection),
      _states(states),
      _features(features),
      _outsideServices(outsideServices),
      _splash(splash),
      _kinsway(kinsway),
      _server(server),
      _commandDispatcher(commandDispatcher),
      _commandServer(commandServer),
      _externalSdks(externalSdks),
      _applicationHoldService(applicationHoldService),
      _homeThread(homeThread),
      _localization(localization),
      _ioc(ioc) {
  commandDispatcher.onPreSync.Add(this, &GameController::OnPreSync);
  commandDispatcher.onSyncReady.Add(this, &GameController::OnSyncCompleted);
  commandDispatcher.onSyncFailedToParse.Add(this, &GameController::OnSyncFailedToParse);
  server.onDisconnected.AddListener(this, &GameController::OnDisconnected, Persistent);
  applicationStatus.OnApplicationPauseEvent.Add(this, &GameController::OnAppPause);
  _memoryCleaner.Init(applicationStatus, 10, 600);

  kinsway.OnReauthRequest.Add(this, &GameController::OnReauthRequest);
  kinsway.OnMergeConflict.Add(this, &GameController::OnMergeConflict);
  kinsway.OnMergeEnded.Add(this, &GameController::OnMergeEnded);
  Tell(ioc, &IGameSettingsManager::InitStarUpSettings);
  if (auto dictionaries = ioc.TryGetClass<IDictSyncSystem>())
    dictionaries->onUnreadable.Add(this, &GameController::OnUnreadableData);
  if (auto appUpdate = ioc.TryGetClass<player::IAppUpdateService>())
    appUpdate->onVersionCheckFailed.AddListener(this, &GameController::SetAppUpdateState, Persistent);
}

void GameController::BindHandlers(commands::Handlers& on) {
  on(&GameController::OnSyncReceived);
  on(&GameController::OnFatalError);
  on(&GameController::OnCommonError);
  on(&GameController::OnUserBannedError);
  on(&GameController::OnChangeLocale);
  on(&GameController::OnTestDisconnect);
}

bool GameController::inGame() const { return _connection.inGame(); }
double GameController::sessionTimeMs() const { return inGame() ? _states.sessionTimeMs() : 0; }
GameState GameController::lastGameState() const { return _states.lastGameState(); }

// ---- the start

void GameController::StartGame() {
  CustomLog::Init();
  CustomLog::Log("Start Game");
  _splash.Show({.hideShownWindows = true});
  _externalSdks.PreInit({this, &GameController::OnPreInitFinished});
}

void GameController::OnPreInitFinished(int64_t delayMs) {
  _externalSdks.Init();
  // This service must schedule notifications even if the player leaves before he is in the game.
  _ioc.TryGetClass<ads::IMobileNotificationsManager>();
  _states.SetGameState(GameState::app_started, {.delayMs = delayMs});
  _connection.HardReconnect();
}

void GameController::SetAppUpdateState(bool needDisconnect) {
  _states.SetGameState(GameState::update_requested);
  if (needDisconnect) _connection.Stop();
}

void GameController::OnUnreadableData() {
  _connection.Stop();
  _splash.ShowErrorByLocaleKey(SplashErrorType::Client, "error/sync_failed/description",
                               {&_connection, &GameConnection::HardReconnect});
}

// ---- when the player's state has arrived

void GameController::OnSyncReceived(const commands::RKSyncReceivedCommand&) {
  _states.SetGameState(GameState::game_sync_received);
}

void GameController::OnPreSync() { _loadedLocale = _localization.currentLocale(); }

void GameController::OnSyncFailedToParse() {
  _states.SetGameState(GameState::sync_parse_failed);
  _connection.Stop();
  _splash.ShowErrorByLocaleKey(SplashErrorType::Connection, "error/sync_failed/description",
                               {&_connection, &GameConnection::HardReconnect});
}

void GameController::OnSyncCompleted() {
  if (!inGame()) return;  // a handler of the sync has ended the connection and informed the player
  // The player has chosen another language on another device. Its texts aren't on this device yet.
  if (_localization.currentLocale() != _loadedLocale) return _connection.SoftReconnect();
  _features.Start();
  if (!_kinsway.openConflict().empty()) OnMergeConflict(_kinsway.openConflict());
  if (_kinsway.platformLoginState() == PlatformLoginState::NoLoginFound)
    _splash.ShowChooseLoginWindow({this, &GameController::HideSplash});
  else
    HideSplash();
}

void GameController::HideSplash() {
  if (!inGame() || !_commandDispatcher.syncComplete()) return;  // the connection has ended in the meantime
  _splash.Show({.show = false, .progress = 1});
  _states.SetGameState(GameState::game_sync_completed);
  _homeThread.StartSession();
  CompleteSessionStart();
}

// Reports to the server that the player is in the game, if he stays for two seconds.
IBrambleTask<> GameController::CompleteSessionStart() {
  const int32_t start = ++_starts;
  co_await BrambleTasksUtilities::Delay(2s);
  if (inGame() && start == _starts)
    _commandServer.SendTransactionToServer(
        commands::RKCompleteSessionStart(),
        {.onCommit = {this, &GameController::OnSessionStarted}, .ifRefused = commands::IfRefused::playOn});
}

void GameController::OnSessionStarted(const commands::RKCompleteSessionStart&) {
  _commandDispatcher.DispatchCommand(StartGameSessionGoalTrigger());
}

// ---- events that end the connection

void GameController::OnDisconnected() {
  if (!_connection.isConnected()) return;  // the client is still connecting, or has disconnected on purpose
  _connection.Stop();
  if (_applicationHoldService.isAfterHold()) {
    CustomLog::LogWarning("Autoreconnect shortly after hold end");
    _connection.HardReconnect();
  } else {
    _splash.ShowErrorByLocaleKey(SplashErrorType::Connection, "error/disconnect/description",
                                 {&_connection, &GameConnection::SoftReconnect});
  }
}

void GameController::OnAppPause(bool isPaused, float pauseTime) {
  bool isLongHold = _applicationHoldService.IsLongHold(pauseTime);
  CustomLog::Log(Format("_inGame{0}", inGame()));
  CustomLog::Log(Format("_applicationHoldService.IsLongHold(pauseTime) {0}", isLongHold));
  if (isPaused || !isLongHold) return;
  if (pauseTime > LongAway) {
    _kinsway.ReturnToOwnAccount();
    _connection.ForgetLogin();
  }
  // Outside the game, the client is already connecting, or a window has a button to try again. Only the
  // window that asks for an update has none. The servers may have asked by mistake, so the client tries again
  // here.
  if (!inGame() && lastGameState() != GameState::update_requested) return;
  CustomLog::LogWarning(Format("Reconnect on long pause after {0} sec or platform login changed", pauseTime));
  _connection.Stop();
  _connection.HardReconnect();
}

// Reconnects after a short delay, in which the open windows close.
IBrambleTask<> GameController::ChangeLanguage() {
  co_await BrambleTasksUtilities::Delay(300ms);
  _connection.Stop();
  _connection.SoftReconnect();
}

void GameController::OnFatalError(const commands::RKFatalErrorCommand& command) {
  _connection.Stop();
  ShowError(command, {&_connection, &GameConnection::HardReconnect});
  RovlogHelper::SendServerFatalError(command.type, command.message, command.code);
}

void GameController::OnCommonError(const commands::RKCommonErrorCommand& command) {
  _connection.Stop();
  ShowError(command, {&_connection, &GameConnection::SoftReconnect});
  RovlogHelper::SendServerError(command.type, command.message, command.code);
}

void GameController::ShowError(const commands::IRKErrorCommand& errorCommand, Delegate<> handle) {
  std::string key = errorCommand.localizedMessageKey;
  if (key.empty()) key = errorCommand.code ? "error/message/default_with_code" : "error/message/default";
  std::string text = _localization.LocalizedOrKey(key);
  if (errorCommand.localizedMessageKey.empty() && errorCommand.code)
    text = FormatLoosely(text, *errorCommand.code);
  _splash.ShowErrorLocalized(SplashErrorType::Server, text, std::move(handle));
}

void GameController::OnUserBannedError(const commands::RKUserBanInfoCommand& command) {
  _connection.Stop();
  CustomLog::LogWarning("User banned reason: " + command.reason);
  std::optional<double> end = command.expired_at;
  // If the device's clock is ahead, the ban may seem to be over. Without a shortest time, the window would
  // close at once, and the client would connect again and again.
  if (const double now = TheClock().utcNow(); end && *end <= now) end = now + ShortestBan;
  _splash.ShowUserBannedWindow(end, {&_connection, &GameConnection::SoftReconnect});
}

void GameController::OnTestDisconnect(const commands::RKTestDisconnectCommand&) { _server.Disconnect(); }

// ---- changes of the account

void GameController::OnReauthRequest(const Json& data) {
  _splash.ShowLoginVariants(data, {}, [connection = Ref(&_connection)](const Variant&) {
    if (connection) connection->HardReconnect();
  });
}

void GameController::OnMergeConflict(const std::vector<Variant>& variants) {
  _splash.ShowLoginVariants({}, variants, {this, [this](const Variant& chosen) { _kinsway.Merge(chosen); }});
}

void GameController::OnMergeEnded(bool merged) {
  CustomLog::Log("Merge ended");
  if (!merged) return;
  _connection.RememberPlayer();
  _outsideServices.UpdateAuthData();
}

}  // namespace core
