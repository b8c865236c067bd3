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

// The way into the game: login, data files, connection, and the request for the player's state. Each step is
// tried several times; when that doesn't help, the player is told and begins anew with a button.
class GameConnection final : public Tracked {
 public:
  GameConnection(IKinswayConnect& kinsway, commands::IRKCommandDispatcher& commandDispatcher,
                 commands::IRKCommandServer& commandServer, network::IRKServerFacade& server,
                 IResourceSyncSystem& resourceSyncSystem, ISceneController& sceneController,
                 IResyncService& resyncService, IApplicationHoldService& applicationHoldService,
                 IAsyncHttpClient& httpClient, IHomeThreadHelper& homeThread, ISettings& settings,
                 ILocalUserSettings& userSettings, ISplashScreenHelper& splash, GameStateReporter& states,
                 ThirdPartyServices& outsideServices, IIoC& ioc);

  // Start over, from the login or from the data files. They return at once. Only one attempt runs at a time:
  // the present one ends first, and however often this is called meanwhile, a single new one follows.
  void HardReconnect();
  void SoftReconnect();  // with a login where one is needed

  // Ends the connection or the attempt to connect. The caller tells the player why.
  void Stop();
  // Saves on the device that this is the player who plays here.
  void RememberPlayer();
  // The next connect begins with a login: the last one is too old to go on with.
  void ForgetLogin() { _needsLogin = true; }
  bool isConnected() const { return _isConnected; }
  // Whether the client is connected, and the player's state is on its way or there.
  bool inGame() const { return _inGame; }

  // Somebody else than the device's last player has logged in, with this login. Nothing of the last player
  // may reach him: this run is over, and the next one begins with his login.
  Event<const NextLogin&> onAnotherPlayer;

 private:
  IBrambleTask<> RunChains();
  IBrambleTask<> ReConnectAsync(CancellationToken token);
  void BeginChain(bool isHard);
  void BeginAttempt(const CancellationToken& token, GameState started, const char* step, int triesLeft);
  void OnChainError(const ErrorPtr& error, bool isCancelled);
  void OnSyncFlowException(const ErrorPtr& error);
  void Disconnect();

  // ---- the steps. False when the attempt ends there.
  IBrambleTask<bool> LoginAsync(CancellationToken token);
  IBrambleTask<KinswayLoginResult> Login(CancellationToken token);
  void OnSocialAuthFailed(const KinswayLoginResult& result);
  void ShowLoginFailed();
  void LogInAsGuest();  // for this run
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

  bool _isWanted = false, _isRunning = false;  // an attempt to get into the game
  CancellationSource _cancellation;            // of the attempt under way
  bool _isFirstConnect = true;
  bool _needsLogin = true;
  double _loggedInAt = 0;
  bool _isConnected = false, _inGame = false;
};

}  // namespace core
