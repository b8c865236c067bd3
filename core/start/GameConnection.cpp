/*
 * Runs one chain of steps at a time: login if needed, data files, connection, request for the
 * player's state, and the wait for it. HardReconnect and SoftReconnect set flags and cancel the
 * running chain; RunChains begins the next one when the cancelled one has ended. The login, file
 * and connection steps repeat themselves a few times and return false when the chain must end,
 * usually after showing a window whose button starts a new chain. Other errors leave the step as
 * exceptions and reach OnChainError. The cancellation token is checked after waits, so that an
 * outdated chain changes nothing more.
 */
#include "core/start/GameConnection.h"

#include <cmath>

#include "core/application/IApplicationHoldService.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/session/SessionCommands.h"
#include "core/container/IIoC.h"
#include "core/filesync/IResourceSyncSystem.h"
#include "core/logging/RovlogHelper.h"
#include "core/login/IKinswayConnect.h"
#include "core/loop/IHomeThreadHelper.h"
#include "core/network/IRKServerFacade.h"
#include "core/network/RKConnectionSettings.h"
#include "core/network/RKMessage.h"
#include "core/scenes/ISceneController.h"
#include "core/scenes/SceneHelper.h"
#include "core/settings/ILocalUserSettings.h"
#include "core/settings/ISettings.h"
#include "core/start/GameStateReporter.h"
#include "core/start/IResyncService.h"
#include "core/start/ISplashScreenHelper.h"
#include "core/start/InstructionResult.h"
#include "core/start/ThirdPartyServices.h"
#include "core/web/AsyncHttpRequest.h"
#include "core/web/IAsyncHttpClient.h"
#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "game/player/IAppUpdateService.h"
#include "libs/base/CatchAndLog.h"
#include "libs/base/Clock.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"
#include "libs/tasks/BrambleTasksUtilities.h"

namespace core {
namespace {

// These count the first try, too, and begin anew with each chain.
constexpr int LoginTries = 3, FileSyncTries = 5, ConnectTries = 3;
// The client gives up after this many seconds without any part of the player's state.
constexpr double StatePatience = 60;
constexpr const char* KnownUser = "user_id";
// A login that fails after more seconds than this got no answer.
constexpr double LongSilence = 10;
// For this many seconds, the servers' addresses from a login are used again.
constexpr double NewLogin = 300;
// Applies to a single try. With 3 tries that all time out, the player waits about 75 seconds for
// the error window.
constexpr TimeSpan MaxConnectTime = 25s;

}  // namespace

// Only stores the references, so the services must outlive this object. Nothing connects before
// HardReconnect or SoftReconnect is called.
GameConnection::GameConnection(IKinswayConnect& kinsway, commands::IRKCommandDispatcher& commandDispatcher,
                               commands::IRKCommandServer& commandServer, network::IRKServerFacade& server,
                               IResourceSyncSystem& resourceSyncSystem, ISceneController& sceneController,
                               IResyncService& resyncService, IApplicationHoldService& applicationHoldService,
                               IAsyncHttpClient& httpClient, IHomeThreadHelper& homeThread,
                               ISettings& settings, ILocalUserSettings& userSettings,
                               ISplashScreenHelper& splash, GameStateReporter& states,
                               ThirdPartyServices& outsideServices, IIoC& ioc)
    : _kinsway(kinsway),
      _commandDispatcher(commandDispatcher),
      _commandServer(commandServer),
      _server(server),
      _resourceSyncSystem(resourceSyncSystem),
      _sceneController(sceneController),
      _resyncService(resyncService),
      _applicationHoldService(applicationHoldService),
      _httpClient(httpClient),
      _homeThread(homeThread),
      _settings(settings),
      _userSettings(userSettings),
      _splash(splash),
      _states(states),
      _outsideServices(outsideServices),
      _ioc(ioc) {}

// ---- starting and stopping attempts to connect

void GameConnection::HardReconnect() {
  // Set before SoftReconnect, because that may begin the chain within the call, and the chain
  // reads the flag first. It stays set until a login has succeeded, so a failed login is followed
  // by another one.
  _needsLogin = true;
  SoftReconnect();
}

void GameConnection::SoftReconnect() {
  // Set before the cancellation, so that RunChains finds the request however soon the old chain
  // ends. If a chain is running, its loop takes the request over; otherwise a new loop starts.
  _isWanted = true;
  _cancellation.Cancel();
  if (!_isRunning) RunChains();
}

IBrambleTask<> GameConnection::RunChains() {
  _isRunning = true;
  // The flag is cleared before the chain begins, so a request made during the chain leads to
  // another round. Two requests during one chain set the same flag, and so lead to one round.
  while (std::exchange(_isWanted, false)) {
    // Every round needs a new source: the old one may be cancelled already and would end the new
    // chain at its first check.
    _cancellation = CancellationSource();
    co_await ReConnectAsync(_cancellation.token());
  }
  // Relies on ReConnectAsync catching its errors. If one escaped, _isRunning would stay true, and
  // later requests would only set a flag that no loop reads.
  _isRunning = false;
}

void GameConnection::Stop() {
  // Also drops a request that RunChains hasn't taken up yet. Otherwise the cancelled chain would
  // be followed by a new one.
  _isWanted = false;
  _cancellation.Cancel();
  Disconnect();
}

// Closes the connection but leaves the chain running, unlike Stop. The steps can therefore call it
// after a failed try and go on with the next.
void GameConnection::Disconnect() {
  _inGame = _isConnected = false;
  _server.Disconnect();
  _homeThread.EndSession();
}

// ---- from the login to the player's state

IBrambleTask<> GameConnection::ReConnectAsync(CancellationToken token) {
  try {
    // Decided once, before anything is reset. A soft chain skips the login and uses the server
    // settings that the last login registered, which is why _needsLogin starts as true.
    bool isHard = _needsLogin || _kinsway.needRelogin();
    BeginChain(isHard);
    if (isHard && !co_await LoginAsync(token)) co_return;
    if (!co_await SynFilesBetweenClientAndServer(token)) co_return;
    if (!co_await ConnectToServer(token)) co_return;
    StartGameSync(token);
    co_await WaitForState(token);
  } catch (...) {
    // Handling the error shows windows and may fail itself. That second error is caught as well,
    // because RunChains must get control back.
    CatchAndLog("handling a connection error",
                [&, error = ErrorPtr::Current()] { OnChainError(error, token.isCancelled()); });
  }
}

// Only an error of a chain that is still current reaches the player. After a cancellation, Stop or
// a new request has already taken over, so a window from the old chain would be wrong, and the
// error is just logged.
void GameConnection::OnChainError(const ErrorPtr& error, bool isCancelled) {
  if (!isCancelled)
    OnSyncFlowException(error);
  else if (error.As<CancellationError>())
    CustomLog::Log("ReConnectAsync canceled via OperationCanceledException");
  else
    CustomLog::LogException(error);
}

void GameConnection::BeginChain(bool isHard) {
  _states.BeginAttempt();
  // The exchange makes first_connect appear once in the life of this object; every later chain
  // reports reconnect, even if the first one failed.
  _states.SetGameState(
      std::exchange(_isFirstConnect, false) ? GameState::first_connect : GameState::reconnect,
      {.isHard = isHard});
  // Disconnect clears this too, but it comes after the resets. Anything they call should already
  // see that the client isn't in the game.
  _inGame = false;
  _resyncService.Reset();
  _applicationHoldService.Reset();
  _commandDispatcher.OnPreLogin();
  Disconnect();
  // The bar's way through a chain: 0.1 here, 0.5 after the login, up to 0.7 with the files, 0.8
  // once the state is requested, then towards 1.
  _splash.Show({.progress = 0.1f, .hideShownWindows = true});
  RovlogHelper::StartConnection(isHard);
}

// Reports that a step begins or is repeated. Raises an error if the client should no longer connect.
void GameConnection::BeginAttempt(const CancellationToken& token, GameState started, const char* step,
                                  int triesLeft) {
  token.ThrowIfCancelled();
  _states.SetGameState(started);
  CustomLog::LogWarning(Format("[Init step] {0} tries left number {1}", step, triesLeft));
}

// ChangeToFirstScene calls this too, while WaitForState may still be running. Stop cancels that
// wait, and OnChainError then only logs it, so no second window appears.
void GameConnection::OnSyncFlowException(const ErrorPtr& error) {
  Stop();  // nothing may continue behind the error window
  _splash.ShowErrorByLocaleKey(SplashErrorType::Server, "error/initialization_failed/description",
                               {this, &GameConnection::HardReconnect});
  CustomLog::LogErrorWithRovlogs(error->Describe(), CustomLog::FullLog::attached);
}

// ---- login

IBrambleTask<bool> GameConnection::LoginAsync(CancellationToken token) {
  _commandServer.EndSession();
  bool canBeGuest = false;
  // Ends early on success, on cancellation, or when the provider is silent for long.
  for (int attempt = 0; attempt < LoginTries; ++attempt) {
    BeginAttempt(token, GameState::login_started, "Login", LoginTries - attempt);
    _splash.SetLoadStepDescription(GameState::login_started, attempt);
    const double began = TheClock().realTime();
    KinswayLoginResult result = co_await Login(token);
    // Login turns a cancellation into an ordinary failed result, so the token must be asked here.
    // A success that comes too late is dropped as well, before it can change the stored player.
    if (token.isCancelled()) co_return false;
    if (result.isSuccess) {
      if (IsKnownPlayer()) co_return OnSocialAuthSuccess(result);
      // The new player isn't remembered here: the stored id stays that of the last player. The
      // chain ends without a window, because the listener restarts the client.
      result.login.initTimeHash = _states.initTimeHash();
      onAnotherPlayer.Raise(result.login);
      co_return false;
    }
    OnSocialAuthFailed(result);
    canBeGuest = result.canBeGuest;
    // A try that fails after 12 seconds ends the loop at once if a guest login is possible,
    // instead of making the player wait for two more. One that fails after 2 seconds is repeated.
    if (canBeGuest && TheClock().realTime() > began + LongSilence)
      break;  // the login provider doesn't answer
  }
  token.ThrowIfCancelled();
  // Guests need the network, too.
  if (canBeGuest && engine::TheDevice().reachability != engine::NetworkReachability::NotReachable)
    _splash.ShowGuestOffer({this, &GameConnection::LogInAsGuest}, {this, &GameConnection::HardReconnect});
  else
    ShowLoginFailed();
  co_return false;
}

void GameConnection::ShowLoginFailed() {
  _splash.ShowErrorByLocaleKey(SplashErrorType::Connection, "error/login_failed/description",
                               {this, &GameConnection::HardReconnect});
}

void GameConnection::LogInAsGuest() {
  // Must come before HardReconnect, which may begin the login within the call.
  _kinsway.SetNextLogin({.isForNow = true});
  HardReconnect();
}

// Turns exceptions into a failed result, so that LoginAsync counts them as one failed try instead
// of ending the chain.
IBrambleTask<KinswayLoginResult> GameConnection::Login(CancellationToken token) {
  try {
    co_return co_await _kinsway.Connect(_states.initTimeHash(), token);
  } catch (...) {
    co_return KinswayLoginResult::FromException(*ErrorPtr::Current());
  }
}

void GameConnection::OnSocialAuthFailed(const KinswayLoginResult& result) {
  auto orUnknown = [](const std::string& text) { return text.empty() ? "unknown" : text; };
  _states.SetGameState(GameState::login_failed,
                       {.error = orUnknown(result.error), .errorPlace = orUnknown(result.stack)});
  Disconnect();
}

// The device stores only 32 bits of the player's id. 0: none is known.
bool GameConnection::IsKnownPlayer() const {
  int32_t known = engine::ThePreferences().GetInt(KnownUser), current = int32_t(_kinsway.userId());
  // Both ids are cut in the same way, so 4294967301 is stored as 5 and compared as 5. Stored 7 and
  // current 9 mean another player, but a 0 on either side is accepted.
  return known == current || known == 0 || current == 0;
}

void GameConnection::RememberPlayer() {
  // The settings get the full id, the preference just the 32 bits that IsKnownPlayer compares.
  _userSettings.SetUser(std::to_string(_kinsway.userId()));
  engine::ThePreferences().SetInt(KnownUser, int32_t(_kinsway.userId()));
  engine::ThePreferences().Save();
}

bool GameConnection::OnSocialAuthSuccess(const KinswayLoginResult& result) {
  // Done before the early returns below, so the device knows the player even if the chain ends
  // here.
  RememberPlayer();
  // A login for now is tested first, so it doesn't reach Merge even if isGuest() is true for it.
  if (result.login.isForNow)
    _kinsway.SaveLoginAsGuest();
  else if (result.login.isGuest())
    _kinsway.Merge();
  _commandServer.SetSessionId(_kinsway.sessionId());
  Ref<player::IAppUpdateService> appUpdate = _ioc.TryGetClass<player::IAppUpdateService>();
  if (appUpdate && appUpdate->CheckForAppUpdate(result)) return false;
  // This isn't tried again within the chain. _needsLogin is still set, so the window's button
  // leads to a new login.
  if (!result.data || !result.data->game()) {
    CustomLog::LogError("No backend game data provided after login");
    ShowLoginFailed();
    return false;
  }
  _outsideServices.OnLogin();
  _states.SetGameState(GameState::login_success);
  RegisterBackEnds(result);
  // Cleared only when the servers are registered, because a soft chain relies on them. If
  // registering raises an error, the next chain logs in again.
  _needsLogin = false;
  _loggedInAt = TheClock().realTime();

  // The login itself counts as done, but the chain stops before the files until the player has
  // decided. Both choices end in HardReconnect.
  if (const std::optional<DeleteAccountRequest>& deletion = result.data->delete_account_request) {
    _splash.ShowDeletedAccountEnterWindow(deletion->time, {this, &GameConnection::CancelAccountDeletion},
                                          {this, &GameConnection::HardReconnect});
    return false;
  }
  _splash.Show({.progress = 0.5f});
  _outsideServices.Start();
  return true;
}

void GameConnection::RegisterBackEnds(const KinswayLoginResult& result) {
  const QuorlithVexaProjectData& data = *result.data;
  OrderedMap<std::string, std::string> backIds;
  for (const auto& [name, back] : data.backends) backIds.Set(name, back.id);
  _commandServer.FillBackNames(backIds);

  const std::string& someExtra = _settings.localServerSettings().someExtra;
  if (someExtra.empty()) CustomLog::LogError("Settings/LocalServerSettings has no \"someExtra\"");
  network::RKConnectionSettings settings(result.authString, someExtra);
  settings.allowPlain = _settings.localServerSettings().allowPlainSockets;
  // Servers without data are skipped. The game's server is present, as OnSocialAuthSuccess has
  // checked, and the last argument marks it.
  for (const QuorlithBackEndData* back :
       {data.game(), data.userInfo(), data.chat(), data.guild(), data.wagonGame(), data.runnerGame()})
    if (back) settings.Add(back->id, back->host, back == data.game());
  _server.RegisterServerSettings(std::move(settings));
}

// Runs from the window's button, outside ReConnectAsync, so it has to catch its own errors.
IBrambleTask<> GameConnection::CancelAccountDeletion() {
  try {
    co_await _httpClient.sendAsyncAwaitable(AsyncHttpRequest::makeRequest(
        Format("{0}/cancel_delete_account/{1}", _settings.fileServer(), _kinsway.userId())));
  } catch (...) {
    CustomLog::LogException(ErrorPtr::Current());
  }
  HardReconnect();  // if the deletion wasn't cancelled, the login asks again
}

// ---- data files

IBrambleTask<bool> GameConnection::SynFilesBetweenClientAndServer(CancellationToken token) {
  for (int attempt = 0; attempt < FileSyncTries; ++attempt) {
    BeginAttempt(token, GameState::dict_sync_started, "SynFiles", FileSyncTries - attempt);
    _splash.SetLoadStepDescription(GameState::dict_sync_started, attempt);
    // The sync gets no token. After a cancellation the chain still waits for it to finish, and a
    // requested new chain begins only then.
    InstructionResult result = co_await SyncFiles();
    if (token.isCancelled()) co_return false;
    if (result.isSuccess) {
      _states.SetGameState(GameState::dict_sync_success);
      _splash.Show({.progress = 0.7f});
      co_return true;
    }
    OnFileSyncFailed(result.error);
  }
  token.ThrowIfCancelled();
  _splash.ShowErrorByLocaleKey(SplashErrorType::Connection, "error/sync_failed/description",
                               {this, &GameConnection::HardReconnect});
  co_return false;
}

IBrambleTask<InstructionResult> GameConnection::SyncFiles() {
  // Maps the download to the part of the bar between login and connection: half done gives 0.6,
  // and complete gives 0.7, the value that success shows.
  Subscription listening = _resourceSyncSystem.onDownloadProgress.Add(
      [this](float done) { _splash.Show({.progress = 0.5f + 0.2f * done}); });
  try {
    co_return co_await _resourceSyncSystem.SynResourcesBetweenServerAndClientAsync("default");
  } catch (...) {
    co_return InstructionResult::FromFail(ErrorPtr::Current()->message());
  }
}

// Doesn't disconnect, unlike the other two failure handlers: at this step no connection has been
// opened since BeginChain closed the last one.
void GameConnection::OnFileSyncFailed(const std::string& error) {
  _states.SetGameState(GameState::dict_sync_failed);
  RovlogHelper::SendFailConnectionLogs("GameState.dict_sync_failed", error);
  CustomLog::LogError(error);
}

// ---- connection

IBrambleTask<bool> GameConnection::ConnectToServer(CancellationToken token) {
  for (int attempt = 0; attempt < ConnectTries; ++attempt) {
    BeginAttempt(token, GameState::game_connection_started, "ConnectToServer", ConnectTries - attempt);
    InstructionResult result = co_await Connect();
    if (token.isCancelled()) co_return false;
    if (result.isSuccess) {
      _states.SetGameState(GameState::game_connection_success);
      // From here isConnected() is true, while inGame() stays false until StartGameSync has sent
      // its request.
      _isConnected = true;
      co_return true;
    }
    OnConnectionFailed(result.error);
  }
  token.ThrowIfCancelled();
  // Must come before the window, since its button calls SoftReconnect and the flag decides whether
  // that logs in.
  ForgetOldLogin();
  _splash.ShowErrorByLocaleKey(SplashErrorType::Connection, "error/disconnect/description",
                               {this, &GameConnection::SoftReconnect});
  co_return false;
}

// Called when the servers don't answer. If the last login is old, the servers may have got new addresses
// since. So the next attempt logs in again. If the last login is recent, another one wouldn't help.
void GameConnection::ForgetOldLogin() {
  // With a login 400 seconds ago, the next chain logs in again; with one 100 seconds ago, it uses
  // the same addresses.
  if (TheClock().realTime() > _loggedInAt + NewLogin) ForgetLogin();
}

IBrambleTask<InstructionResult> GameConnection::Connect() {
  try {
    // Gets no token either, so a cancelled chain may wait here until the time limit.
    co_return co_await BrambleTasksUtilities::OrTimeout(_server.Connect(), MaxConnectTime);
  } catch (...) {
    co_return InstructionResult::FromFail(ErrorPtr::Current()->message());
  }
}

void GameConnection::OnConnectionFailed(const std::string& error) {
  RovlogHelper::SendFailConnectionLogs("game_connection_failed", error);
  _states.SetGameState(GameState::game_connection_failed);
  CustomLog::LogError("Connection error " + error);
  // Closes what the failed try may have left open before the next one starts.
  Disconnect();
}

// ---- the player's state

void GameConnection::StartGameSync(const CancellationToken& token) {
  token.ThrowIfCancelled();
  _splash.SetLoadStepDescription(GameState::game_sync_started, 0);
  _states.SetGameState(GameState::game_pre_sync);
  _commandServer.ForgetWaiting();
  // Comes before the start command, so that whatever subscribes here can't miss the answer.
  _commandDispatcher.CreateAutoSubscribers();
  token.ThrowIfCancelled();  // a service that can't start may have ended the connection
  _commandServer.SendCommandToServer(commands::RKGameStartCommand());
  _states.SetGameState(GameState::game_sync_started);
  // The callback may come after this object is gone, so it holds a Ref that it checks first, not a
  // plain pointer.
  _sceneController.PreloadScenes([self = Ref(this)] {
    if (self) self->ChangeToFirstScene();
  });
  _resyncService.Load();
  // Set after the request has gone out, so an error in the steps above leaves inGame() false.
  _inGame = true;
  _splash.Show({.progress = 0.8f});
}

// Called when the scenes are preloaded, possibly outside the chain, so it reports its own errors.
void GameConnection::ChangeToFirstScene() {
  try {
    _sceneController.ChangeScene(SceneHelper::DefaultLoadScene);
  } catch (...) {
    OnSyncFlowException(ErrorPtr::Current());
  }
}

// Waits for the player's state. Gives up if no part of it arrives for a while: the connection may be open
// although the server is too busy to send the state.
IBrambleTask<> GameConnection::WaitForState(CancellationToken token) {
  const double began = TheClock().realTime();
  // The two listeners below keep a reference to `heard`. It is declared before their
  // subscriptions, so these are destroyed first when the method ends.
  double heard = began, shown = began;
  Subscription hearing = _server.onRecieve.Add([&heard](const std::shared_ptr<network::RKMessage>& message) {
    if (message->cmd_id.starts_with("xclient.sync.")) heard = TheClock().realTime();
  });
  // Parts of a message count too, so a large one that arrives slowly doesn't look like silence.
  Subscription hearingParts = _server.onPartReceived.Add([&heard] { heard = TheClock().realTime(); });
  // Checked once per frame. The bar shows 0.8 at first, about 0.93 if the latest part came after
  // 60 seconds, and about 0.97 after 120.
  while (!_commandDispatcher.syncComplete()) {
    // The progress bar moves when a part of the player's state arrives, but never to its end: nobody knows
    // how many parts will follow.
    if (std::exchange(shown, heard) != heard)
      _splash.Show({.progress = float(1 - 0.2 * std::exp((began - heard) / StatePatience))});
    co_await NextFrame;
    token.ThrowIfCancelled();
    // The limit counts from the latest part, not from the beginning: if parts arrive after 50 and
    // 100 seconds, the client gives up at 160.
    if (TheClock().realTime() < heard + StatePatience) continue;
    const std::string error = Format("no sync message for {0} seconds", StatePatience);
    RovlogHelper::SendFailConnectionLogs("game_sync_failed", error);
    CustomLog::LogError("The player's state doesn't come: " + error);
    Disconnect();
    ForgetOldLogin();
    _splash.ShowErrorByLocaleKey(SplashErrorType::Connection, "error/sync_failed/description",
                                 {this, &GameConnection::SoftReconnect});
    co_return;
  }
}

}  // namespace core
