#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/payloads/games/WagonPayloads.h"
#include "core/events/TavrekEventWrapper.h"
#include "game/wagon/WagonGameData.h"
#include "libs/base/Delegate.h"
#include "libs/base/Ref.h"

namespace commands {
class Handlers;
class IRKCommandDispatcher;
class IRKCommandServer;
}  // namespace commands
namespace core {
class DefaultCancellable;
class ISceneController;
}  // namespace core
namespace gui {
class INotificationManager;
}

namespace wagon {

class IWagonGameScreens;
class WagonGameLoop;
class WagonSceneSettings;
struct WagonBuyAdditionalTimeGameCommand;
struct WagonExitGameCommand;

// The key of the round that the player has begun, stored on this device until he finishes it.
struct WagonGameManagerLocalData {
  static constexpr std::string_view InstanceKey = "WagonGameManagerLocalData_InstanceKey";

  static std::string savedInstanceKey();
  static void SaveInstanceKey(std::string_view instanceKey);
  static void ClearAllData();
};

// Stores the data of the event and the round. Leads a round from the request to the server until the player
// is back in his shop.
class WagonGameMainModule final : public BaseRKCommandSubscriber {
 public:
  static constexpr const char *LevelSceneName = "wagon_0", *WagonBubbleKey = "wagon_bubble_key";

  WagonGameMainModule(ISceneController& sceneController, IRKCommandDispatcher& dispatcher,
                      IRKCommandServer& commandServer, gui::INotificationManager& notificationManager,
                      IWagonGameScreens& screens);
  static void BindHandlers(Handlers& on);
  void OnReConnect() override {
    _wagonGameData.reset();
    _buy = {};
  }

  TavrekEventWrapper<> onEventStarted, onEventFinished, onSessionDataReady;
  TavrekEventWrapper<> onStarsAwarded;  // the server has confirmed a round's stars

  // Null without an event, without a round from the server, and while no round is being played, respectively.
  WagonGameData* wagonGameData() { return _wagonGameData ? &*_wagonGameData : nullptr; }
  const WagonSessionConfig* sessionConfig() const { return _sessionConfig ? &*_sessionConfig : nullptr; }
  WagonGameLoop* gameLoop() const { return _visit ? _visit->round.get() : nullptr; }
  bool IsRetry() const;

  void LoadGame();
  void RunLoadedGame(Delegate<> onComplete);
  // Blocks the screen until the server has confirmed the stars. Then calls `buy` and returns the player to
  // his shop. If he cancels the waiting and leaves earlier, `buy` is called later, in the shop.
  void LeaveWhenStarsAreAwarded(Delegate<> buy);
  void FinishGame(int32_t starsCount);
  // Shows an error and returns the player to his shop, because the event ended before he got his stars.
  void LoseStars();
  void Clear();

 private:
  // The player's visit to the wagon. Its members are null at first, and are set one after the other.
  struct Visit {
    Ref<WagonSceneSettings> scene;              // once it is loaded
    std::shared_ptr<WagonGameLoop> round;       // once it is built
    std::shared_ptr<DefaultCancellable> stars;  // while the server has to confirm the stars
  };
  bool awaitsStars() const { return _visit && _visit->stars; }

  // ---- the wagon event
  void OnSync(const RKSyncWagonGameCommand& sync);
  void OnUpdate(const RKWagonGameUpdateCommand& update);
  void OnDestroy(const RKWagonGameDestroyCommand&);
  void OnNotificationsReady();
  void TryShowBubble(bool hasAdditionalTime);

  // ---- the beginning of a round
  void OnInitInstance(const RKWagonGameInitInstanceCommand& instance);
  void SendInitGame(bool isRetry);
  void OnGameInit(const WagonSessionConfig& config);
  void BeginRound();
  void ActivateGameLogic();
  void StartGame();
  void RunGame();

  // ---- the end of a round
  void OnBuyAdditionalTime(const WagonBuyAdditionalTimeGameCommand& command);
  void OnFinishInstance(const RKWagonGameFinishInstanceCommand& finish);
  void OnExitGame(const WagonExitGameCommand&);
  void LeaveWithoutStars();  // only if the player is waiting for them
  void Leave();

  ISceneController& _sceneController;
  IRKCommandDispatcher& _commandDispatcher;
  IRKCommandServer& _commandServer;
  IWagonGameScreens& _screens;

  std::optional<WagonGameData> _wagonGameData;
  std::optional<WagonSessionConfig> _sessionConfig;
  double _asksUntil = 0;          // LoadGame does nothing before this time
  std::shared_ptr<Visit> _visit;  // null while the player isn't in the wagon
  // Buys the rewards that the player has chosen. Called when the server has confirmed the round's stars.
  Delegate<> _buy;
};

}  // namespace wagon
