#pragma once

#include "core/application/MemoryCleaner.h"
#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/start/IGameController.h"
#include "libs/base/Delegate.h"
#include "libs/base/Json.h"
#include "libs/tasks/IBrambleTask.h"

namespace account {
struct MergeConflictResolutionVariant;
}
namespace commands {
class IRKCommandServer;
struct IRKErrorCommand;
struct RKCommonErrorCommand;
struct RKCompleteSessionStart;
struct RKFatalErrorCommand;
struct RKSyncReceivedCommand;
struct RKTestDisconnectCommand;
struct RKUserBanInfoCommand;
}  // namespace commands
namespace external {
class IExternalSdkInitializer;
}
namespace localisation {
class ILocalization;
struct ChangeLocaleTrigger;
}  // namespace localisation
namespace network {
class IRKServerFacade;
}

namespace core {

class GameConnection;
class FeatureStarter;
class GameStateReporter;
class IApplicationHoldService;
class IApplicationStatusService;
class IHomeThreadHelper;
class IKinswayConnect;
class ISplashScreenHelper;
class ThirdPartyServices;

// Decides when the client connects, and opens the game when everything is ready. It reconnects after a lost
// connection, a long pause, a change of language, a server error, a ban, or a change of account.
class GameController final : public IGameController, public commands::BaseRKCommandSubscriber {
 public:
  GameController(GameConnection& connection, GameStateReporter& states, FeatureStarter& features,
                 ThirdPartyServices& outsideServices, ISplashScreenHelper& splash, IKinswayConnect& kinsway,
                 network::IRKServerFacade& server, commands::IRKCommandDispatcher& commandDispatcher,
                 commands::IRKCommandServer& commandServer, external::IExternalSdkInitializer& externalSdks,
                 IApplicationStatusService& applicationStatus,
                 IApplicationHoldService& applicationHoldService, IHomeThreadHelper& homeThread,
                 localisation::ILocalization& localization, IIoC& ioc);
  static void BindHandlers(commands::Handlers& on);

  double sessionTimeMs() const override;
  bool inGame() const override;
  GameState lastGameState() const override;
  void StartGame() override;

  // Called when the client is too old for its servers, and a window asks the player to update it.
  void SetAppUpdateState(bool needDisconnect);
  // The game's data can't be read. Shows an error; when the player confirms it, the data is downloaded again.
  void OnUnreadableData();

 private:
  void OnPreInitFinished(int64_t delayMs);

  // ---- when the player's state has arrived
  void OnSyncReceived(const commands::RKSyncReceivedCommand&);
  void OnPreSync();
  void OnSyncFailedToParse();
  void OnSyncCompleted();
  void HideSplash();
  IBrambleTask<> CompleteSessionStart();
  void OnSessionStarted(const commands::RKCompleteSessionStart&);

  // ---- events that end the connection
  void OnDisconnected();
  void OnAppPause(bool isPaused, float pauseTime);
  void OnChangeLocale(const localisation::ChangeLocaleTrigger&) { ChangeLanguage(); }
  IBrambleTask<> ChangeLanguage();
  void OnFatalError(const commands::RKFatalErrorCommand& command);
  void OnCommonError(const commands::RKCommonErrorCommand& command);
  void ShowError(const commands::IRKErrorCommand& errorCommand, Delegate<> handle);
  void OnUserBannedError(const commands::RKUserBanInfoCommand& command);
  void OnTestDisconnect(const commands::RKTestDisconnectCommand&);

  // ---- changes of the account
  using Variant = account::MergeConflictResolutionVariant;
  void OnReauthRequest(const Json& data);
  void OnMergeConflict(const std::vector<Variant>& variants);
  void OnMergeEnded(bool merged);

  GameConnection& _connection;
  GameStateReporter& _states;
  FeatureStarter& _features;
  ThirdPartyServices& _outsideServices;
  ISplashScreenHelper& _splash;
  IKinswayConnect& _kinsway;
  network::IRKServerFacade& _server;
  commands::IRKCommandDispatcher& _commandDispatcher;
  commands::IRKCommandServer& _commandServer;
  external::IExternalSdkInitializer& _externalSdks;
  IApplicationHoldService& _applicationHoldService;
  IHomeThreadHelper& _homeThread;
  localisation::ILocalization& _localization;
  IIoC& _ioc;
  MemoryCleaner _memoryCleaner;
  std::string _loadedLocale;  // the language whose texts were downloaded for this session
  int32_t _starts = 0;        // counts the sessions: only the latest is reported
};

}  // namespace core
