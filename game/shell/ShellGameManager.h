#pragma once

#include "core/commands/BaseRKCommandSubscriber.h"
#include "core/container/LazyInjection.h"
#include "game/shell/IShellGameManager.h"
#include "game/shell/ShellGameEvents.h"

namespace commands {
class IRKCommandServer;
}
namespace customers {
class IArcadeManager;
}
namespace data {
class IShellGameLibrary;
}
namespace economy {
class IPriceService;
class IRewardService;
class PendingPurchases;
}  // namespace economy
namespace player {
class IResourceService;
}

namespace shell {

// Stores the shell game's state from the server, and turns each change into events. Also updates the badge
// that says that the player has enough tokens.
class ShellGameManager final : public IShellGameManager, public BaseRKCommandSubscriber {
 public:
  ShellGameManager(IRKCommandDispatcher& dispatcher, IShellGameLibrary& library,
                   economy::IPriceService& prices, economy::IRewardService& rewards, IRKCommandServer& server,
                   customers::IArcadeManager& arcades, player::IResourceService& resources);
  static void BindHandlers(Handlers& on);
  void OnReConnect() override;

  bool HasStartedGame() const override { return _currentGameData.has_value(); }
  void ContinueGame() override;
  bool HasRewards() const override { return _currentGameData && !_currentGameData->stash.empty(); }
  void StartNewGame(DealType dealType) override;
  bool RollShell(int32_t visualPosition) override;
  void PayForRetry() override;
  void FinishGame(Delegate<> onAnswered) override;
  bool HasTokensToPlay() const override;

 private:
  void SyncGame(const RKSyncShellGameCommand& command);
  void GameStarted(const RKShellGameStartedCommand& command);
  void RollResultReceived(const RKShellGameRollResult& command);
  void RollDebugReceived(const RKShellGameRollDebugCommand& command);

  using Events = std::vector<ShellGameEventPtr>;
  RKShellGameLevel* currentLevel();  // null if no level is left, or there is no game
  ShellGameEventPtr LevelChanging(bool startLevel);
  ShellGameEventPtr LevelStarted(bool isNewLevel, bool gameStart);
  ShellGameEventPtr Loose(int32_t shellIndex);
  void ShootEvents(const Events& events);
  void ShootFailedStart();

  std::optional<PriceContainer> GetGamePrice(DealType dealType) const;
  void UpdateNotification();

  IRKCommandDispatcher& _dispatcher;
  IShellGameLibrary& _library;
  economy::IPriceService& _prices;
  economy::IRewardService& _rewards;
  IRKCommandServer& _server;
  LazyInjection<economy::PendingPurchases> _purchases;
  std::optional<RKShellGameData> _currentGameData;
  bool _leavesWhenPaid = false;  // FinishGame waits for a payment to be accepted
  Events _gameEvents;
};

}  // namespace shell
