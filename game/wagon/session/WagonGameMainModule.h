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

// Remembers the key of the round that was last begun on this device.
struct WagonGameManagerLocalData {
  static constexpr std::string_view InstanceKey = "WagonGameManagerLocalData_InstanceKey";

  static std::string savedInstanceKey();
  static void SaveInstanceKey(std::string_view instanceKey);
  static void ClearAllData();
};

// Keeps the event, and leads a round from the request to the server until the player is back in his shop. It
// owns the round and its scene.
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
  TavrekEventWrapper<> onStarsAwarded;  // for a finished round; unused

  // Each may be null.
  WagonGameData* wagonGameData() { return _wagonGameData ? &*_wagonGameData : nullptr; }
  const WagonSessionConfig* sessionConfig() const { return _sessionConfig ? &*_sessionConfig : nullptr; }
  WagonGameLoop* gameLoop() const { return _visit ? _visit->round.get() : nullptr; }
  bool IsRetry() const;

  void LoadGame();
  void RunLoadedGame(Delegate<> onComplete);
  // Blocks the screen until the stars are awarded. Then `buy` is called and the player leaves. He may also
  // stop waiting and leave earlier.
  void LeaveWhenStarsAreAwarded(Delegate<> buy);
  void FinishGame(int32_t starsCount);
  void LoseStars();  // the event has ended during the round: tells the player, and lets him leave
  void Clear();

 private:
  // One visit of the player to the wagon. The members that are set show how far it has come. All of them end
  // with it.
  struct Visit {
    Ref<WagonSceneSettings> scene;              // once it was loaded
    std::shared_ptr<WagonGameLoop> round;       // while the player cooks
    std::shared_ptr<DefaultCancellable> stars;  // while the player waits for the stars of a finished round
  };
  bool awaitsStars() const { return _visit && _visit->stars; }

  // ---- the event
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
  void LeaveWithoutStars();  // does nothing unless the player waits for the stars
  void Leave();

  ISceneController& _sceneController;
  IRKCommandDispatcher& _commandDispatcher;
  IRKCommandServer& _commandServer;
  IWagonGameScreens& _screens;

  std::optional<WagonGameData> _wagonGameData;
  std::optional<WagonSessionConfig> _sessionConfig;
  double _asksUntil = 0;          // further taps on the wagon are ignored until then
  std::shared_ptr<Visit> _visit;  // null while the player is at home
  Delegate<> _buy;                // buys what the player has chosen for the stars, once they are awarded
};

}  // namespace wagon
