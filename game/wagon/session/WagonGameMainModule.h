#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/commands/payloads/games/WagonPayloads.h"
#include "core/events/TavrekEventWrapper.h"
#include "core/scenes/SceneType.h"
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

// The instance that was last begun on this device.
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

  TavrekEventWrapper<> onEventStarted, onEventFinished, onStarsAwarded, onSessionDataReady;

  // Each may be null.
  WagonGameData* wagonGameData() { return _wagonGameData ? &*_wagonGameData : nullptr; }
  const WagonSessionConfig* sessionConfig() const { return _sessionConfig ? &*_sessionConfig : nullptr; }
  WagonGameLoop* gameLoop() const { return _gameLoop.get(); }
  bool IsRetry() const;

  void LoadGame();
  void RunLoadedGame(Delegate<> onComplete);
  // Blocks the screen until the stars are awarded; then `buy` is called and the player leaves.
  void LeaveWhenStarsAreAwarded(Delegate<> buy);
  void FinishGame(int32_t starsCount);
  void Clear();
  void ForgetEvent();

 private:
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
  void OnSceneChanged(SceneType sceneType);
  void OnLevelLoaded();
  void ActivateGameLogic();
  void StartGame();
  void RunGame();

  // ---- its end
  void OnBuyAdditionalTime(const WagonBuyAdditionalTimeGameCommand& command);
  void OnFinishInstance(const RKWagonGameFinishInstanceCommand& finish);
  void OnExitGame(const WagonExitGameCommand&);
  void LeaveWithoutStars();  // if he waits for them
  void Leave();
  void Unblock();

  ISceneController& _sceneController;
  IRKCommandDispatcher& _commandDispatcher;
  IRKCommandServer& _commandServer;
  IWagonGameScreens& _screens;

  std::optional<WagonGameData> _wagonGameData;
  std::optional<WagonSessionConfig> _sessionConfig;
  Delegate<> _gameSceneLoaded;
  bool _sceneRequested = false;  // it is loaded, or on its way
  uint32_t _load = 0;            // a scene that comes for an earlier number is no longer wanted
  Ref<WagonSceneSettings> _sceneSettings;
  std::shared_ptr<WagonGameLoop> _gameLoop;
  std::shared_ptr<DefaultCancellable> _finishGameCancellable;
  Subscription _afterStars;
};

}  // namespace wagon
