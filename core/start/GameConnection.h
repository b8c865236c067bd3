#pragma once

#include "core/login/KinswayLoginResult.h"
#include "core/start/GameState.h"
#include "libs/base/Cancellation.h"
#include "libs/base/Event.h"
#include "libs/tasks/IBrambleTask.h"

namespace commands {
class IRKCommandDispatcher;
class IRKCommandServer;
}  // namespace commands
namespace network {
class IRKServerFacade;
}

namespace core {

class GameStateReporter;
class IApplicationHoldService;
class IAsyncHttpClient;
class IHomeThreadHelper;
class IIoC;
class IKinswayConnect;
class ILocalUserSettings;
class IResourceSyncSystem;
class IResyncService;
class ISceneController;
class ISettings;
class ISplashScreenHelper;
class ThirdPartyServices;
struct InstructionResult;

// Brings the client into the game: login, data files, connection, and the request for the player's state. If
// one of these steps fails, even after several tries, the player sees an error with a button to try again.
class GameConnection final : public Tracked {
 public:
  GameConnection(IKinswayConnect& kinsway, commands::IRKCommandDispatcher& commandDispatcher,
                 commands::IRKCommandServer& commandServer, network::IRKServerFacade& server,
                 IResourceSyncSystem& resourceSyncSystem, ISceneController& sceneController,
                 IResyncService& resyncService, IApplicationHoldService& applicationHoldService,
                 IAsyncHttpClient& httpClient, IHomeThreadHelper& homeThread, ISettings& settings,
                 ILocalUserSettings& userSettings, ISplashScreenHelper& splash, GameStateReporter& states,
                 ThirdPartyServices& outsideServices, IIoC& ioc);

  // Connects again, beginning with the login. Returns at once. A running attempt to connect is cancelled
  // first. Several calls in a row lead to only one new attempt.
  void HardReconnect();
  // Connects again, and logs in only if necessary.
  void SoftReconnect();

  // Ends the connection, or the attempt to connect. The caller must inform the player.
  void Stop();
  // Stores on the device which player has logged in.
  void RememberPlayer();
  // The next attempt to connect begins with a login, even after SoftReconnect.
  void ForgetLogin() { _needsLogin = true; }
  bool isConnected() const { return _isConnected; }
  // Whether the client is connected, and the player's state has arrived or is on its way.
  bool inGame() const { return _inGame; }

  // Raised when somebody has logged in who isn't the device's last player. The listener must restart the
  // whole client with this login, so that the data of the two players isn't mixed.
  Event<const NextLogin&> onAnotherPlayer;

 private:
  IBrambleTask<> RunChains();
  IBrambleTask<> ReConnectAsync(CancellationToken token);
  void BeginChain(bool isHard);
  void BeginAttempt(const CancellationToken& token, GameState started, const char* step, int triesLeft);
  void OnChainError(const ErrorPtr& error, bool isCancelled);
  void OnSyncFlowException(const ErrorPtr& error);
  void Disconnect();

  // ---- the steps of connecting. False: the attempt ends there.
  IBrambleTask<bool> LoginAsync(CancellationToken token);
  IBrambleTask<KinswayLoginResult> Login(CancellationToken token);
  void OnSocialAuthFailed(const KinswayLoginResult& result);
  void ShowLoginFailed();
  // Only until the next start, because the player's account can't be reached.
  void LogInAsGuest();
  bool IsKnownPlayer() const;
  bool OnSocialAuthSuccess(const KinswayLoginResult& result);
  void RegisterBackEnds(const KinswayLoginResult& result);
  IBrambleTask<> CancelAccountDeletion();

  IBrambleTask<bool> SynFilesBetweenClientAndServer(CancellationToken token);
  IBrambleTask<InstructionResult> SyncFiles();
  void OnFileSyncFailed(const std::string& error);

  IBrambleTask<bool> ConnectToServer(CancellationToken token);
  void ForgetOldLogin();
  IBrambleTask<InstructionResult> Connect();
  void OnConnectionFailed(const std::string& error);

  void StartGameSync(const CancellationToken& token);
  void ChangeToFirstScene();
  IBrambleTask<> WaitForState(CancellationToken token);

  IKinswayConnect& _kinsway;
  commands::IRKCommandDispatcher& _commandDispatcher;
  commands::IRKCommandServer& _commandServer;
  network::IRKServerFacade& _server;
  IResourceSyncSystem& _resourceSyncSystem;
  ISceneController& _sceneController;
  IResyncService& _resyncService;
  IApplicationHoldService& _applicationHoldService;
  IAsyncHttpClient& _httpClient;
  IHomeThreadHelper& _homeThread;
  ISettings& _settings;
  ILocalUserSettings& _userSettings;
  ISplashScreenHelper& _splash;
  GameStateReporter& _states;
  ThirdPartyServices& _outsideServices;
  IIoC& _ioc;

  // Whether a new attempt to connect was requested, and whether one is running.
  bool _isWanted = false, _isRunning = false;
  CancellationSource _cancellation;  // for the current attempt
  bool _isFirstConnect = true;
  bool _needsLogin = true;
  double _loggedInAt = 0;
  bool _isConnected = false, _inGame = false;
};

}  // namespace core
