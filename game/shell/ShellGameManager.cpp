/*
 * Runs the shell game as a small state machine around `_currentGameData`, which is empty when
 * there is no game. Requests from the screen go to the server, in some cases after a payment, and
 * the answers come back through the bound handlers or the purchase callbacks. Each change is first
 * written to the state, then described by events made from it, and then raised in order.
 * `_gameEvents` keeps the history since the last new start. Finishing takes the state away at once
 * and restores it if the server refuses.
 */
#include "game/shell/ShellGameManager.h"

#include "core/commands/Handlers.h"
#include "core/commands/IRKCommandDispatcher.h"
#include "core/commands/IRKCommandServer.h"
#include "core/commands/badges/NotificationCommands.h"
#include "core/commands/badges/NotificationHelper.h"
#include "core/localisation/Localized.h"
#include "game/customers/interactions/IArcadeManager.h"
#include "game/data/games/IShellGameLibrary.h"
#include "game/economy/prices/PendingPurchases.h"
#include "game/economy/rewards/IRewardService.h"
#include "game/player/resources/IResourceService.h"
#include "gui/core/GUITriggers.h"
#include "libs/base/Text.h"
#include "libs/logging/CustomLog.h"

namespace shell {

namespace {

// The keys of purchases in PendingPurchases.
constexpr char Entry[] = "arcade", Retry[] = "arcade/retry", Prizes[] = "arcade/prizes";

// Makes an event; `fill` sets its members.
template <class Kind>
ShellGameEventPtr Make(const auto& fill) {
  // The returned pointer is to a const event, so `fill` is the last chance to set members.
  auto event = std::make_shared<Kind>();
  fill(*event);
  return event;
}

// Only the first price of a list counts. Callers treat an empty list as a price that can't be
// paid, not as a free game.
std::optional<PriceContainer> FirstOf(const std::vector<PriceContainer>& prices) {
  return prices.empty() ? std::nullopt : std::optional(prices.front());
}

}  // namespace

ShellGameManager::ShellGameManager(IRKCommandDispatcher& dispatcher, IShellGameLibrary& library,
                                   economy::IPriceService& prices, economy::IRewardService& rewards,
                                   IRKCommandServer& server, customers::IArcadeManager& arcades,
                                   player::IResourceService& resources)
    : _dispatcher(dispatcher), _library(library), _prices(prices), _rewards(rewards), _server(server) {
  dispatcher.onSyncReady.Add(this, &ShellGameManager::UpdateNotification);
  // The sync may have finished before this object was created, and then onSyncReady alone would
  // come too late.
  if (dispatcher.syncComplete()) UpdateNotification();
  resources.OnChangeResource.Add(this, [this](ResourceType type, int64_t) {
    if (type == ResourceType::vipcoin) UpdateNotification();
  });
  arcades.arcadeMachineStateChanged.Add(this, [this](const std::string&, bool) { UpdateNotification(); });
}

void ShellGameManager::BindHandlers(Handlers& on) {
  on(&ShellGameManager::SyncGame);
  on(&ShellGameManager::GameStarted);
  on(&ShellGameManager::RollResultReceived);
  on(&ShellGameManager::RollDebugReceived);
}

void ShellGameManager::OnReConnect() {
  onShellOpened.ClearAll(false);
  onNewShellEvent.ClearAll(true);
  _currentGameData.reset();
  _gameEvents.clear();
}

void ShellGameManager::SyncGame(const RKSyncShellGameCommand& command) {
  // Levels count from 1, so a current level of 0 means that there is no game. No events are raised
  // here; ContinueGame does that when the game is shown.
  _currentGameData = command.shell_game.cur_level < 1 ? std::nullopt : std::optional(command.shell_game);
}

// ---- starting a game

// Continues an unfinished game without a payment. Does nothing while a payment is under way.
void ShellGameManager::StartNewGame(DealType dealType) {
  // Leaves before the history is cleared, so a second press neither pays twice nor drops events.
  if (_purchases->isUnderWay(Entry)) return;
  _gameEvents.clear();
  if (_currentGameData) return ContinueGame();
  const std::optional<PriceContainer> price = GetGamePrice(dealType);
  economy::IPriceService::Refund refund;
  if (price) refund = _prices.TryPay(*price);
  // An empty refund covers both cases: no price for this deal type, and a payment that TryPay
  // didn't make.
  if (!refund) return ShootFailedStart();
  // The game doesn't start here. GameStarted takes over when the command named in `result`
  // arrives; a rollback reports a failed start instead.
  _purchases->Send(Entry, refund, RKShellGameStartCommand{.price_type = dealType},
                   {.onRollback = {this, [this](const auto&) { ShootFailedStart(); }},
                    .result = RKShellGameStartedCommand::COMMAND_NAME});
}

void ShellGameManager::GameStarted(const RKShellGameStartedCommand& command) {
  _currentGameData = command.data;
  UpdateNotification();  // the player may not have enough tokens for another game
  ContinueGame();
}

void ShellGameManager::ContinueGame() {
  if (!_currentGameData) return ShootFailedStart();
  // A player who left during a retry payment and has come back wants to play on, so the accepted
  // payment must no longer end the game.
  _leavesWhenPaid = false;
  const ShellGameEventPtr started = Make<ShellGameStared>([&](auto& event) {
    event.isSuccessStart = true;
    event.startRewards = _currentGameData->stash;
  });
  // The game can exist without a playable level, for instance after the last level was won but the
  // prizes weren't collected.
  if (!currentLevel()) return ShootEvents({started, std::make_shared<ShellGameNoMoreLevels>()});
  const bool isLost = _currentGameData->status == ShellGameStatus::lose;
  // For a game lost on level 3 of 5 the events are: started, changing to 3, level 3 started with
  // isNewLevel false, and the loss with index -1.
  Events events{started, LevelChanging(true), LevelStarted(!isLost, true)};
  if (isLost) events.push_back(Loose(-1));
  ShootEvents(events);
}

// ---- a level

RKShellGameLevel* ShellGameManager::currentLevel() {
  // Levels are stored under their number as text, so level 3 is found under "3". After a win on
  // level 5 of 5 the number is 6, nothing is found, and the result is null. The pointer leads into
  // `_currentGameData` and mustn't be kept after that is replaced or reset.
  if (!_currentGameData || _currentGameData->status == ShellGameStatus::ended) return nullptr;
  return _currentGameData->levels.Find(std::to_string(_currentGameData->cur_level));
}

bool ShellGameManager::RollShell(int32_t visualPosition) {
  if (!currentLevel()) return false;
  // Copied before the event is raised, because a listener may end the game and empty
  // `_currentGameData`.
  const int32_t level = _currentGameData->cur_level;
  ShootEvents({Make<ShellGameShellOpenStarted>([&](auto& event) { event.shellPosition = visualPosition; })});
  auto refuse = [this](const auto&) {
    _dispatcher.DispatchCommand(
        gui::ShowWarningTrigger{.code = localisation::Localized("error/message/default")});
    onRollRefused.Shoot();
  };
  // The picked place isn't sent, only the level. The server answers with an index of its own,
  // which RollResultReceived uses.
  _server.SendTransactionToServer(
      RKShellGameLootCommand{.level = level},
      {.onRollback = {this, refuse}, .result = RKShellGameRollResult::COMMAND_NAME});
  return true;
}

void ShellGameManager::RollResultReceived(const RKShellGameRollResult& command) {
  RKShellGameLevel* level = currentLevel();
  const int32_t index = command.position;
  // A negative index becomes a huge number as size_t and fails the range check. An empty slot is a
  // shell that was already opened, so a repeated answer can't grant its rewards twice.
  if (!level || size_t(index) >= level->shells.size() || !level->shells[size_t(index)]) return;

  RKShellGameData& game = *_currentGameData;
  // Takes the contents out and leaves the slot empty, which marks the shell as opened.
  const RKShellInfo opened = *std::exchange(level->shells[size_t(index)], std::nullopt);
  game.status = opened.win ? ShellGameStatus::win : ShellGameStatus::lose;
  Events events{Make<ShellGameShellOpenEnded>([&](auto& event) { event.shellPosition = index; })};
  if (opened.win) {
    game.stash.insert(game.stash.end(), opened.rewards.begin(), opened.rewards.end());
    // Only a win moves to the next level. From here on currentLevel() means that next level, while
    // after a loss Loose still needs the old one for its retry price.
    ++game.cur_level;
    events.push_back(Make<ShellRollWin>([&](auto& event) {
      event.shellIndex = index;
      event.rewards = opened.rewards;
    }));
    if (currentLevel())
      events.insert(events.end(), {LevelChanging(false), LevelStarted(true, false)});
    else
      events.push_back(std::make_shared<ShellGameNoMoreLevels>());
  } else {
    events.push_back(Loose(index));
  }
  // The state is complete and all events exist by now, so listeners may call back into the
  // manager.
  onShellOpened.Shoot();
  ShootEvents(events);
}

void ShellGameManager::RollDebugReceived(const RKShellGameRollDebugCommand& command) {
  CustomLog::Log(
      Format("ROLL: {0}, SHELL: {1}, LEVEL: {2}", command.random, command.result_shell_index, command.level));
}

void ShellGameManager::PayForRetry() {
  // A retry is possible only for a lost level, so a second call after the status has changed below
  // doesn't pay again.
  if (!currentLevel() || _currentGameData->status != ShellGameStatus::lose) return;
  const std::optional<PriceContainer> price = FirstOf(currentLevel()->retry_price);
  economy::IPriceService::Refund refund;
  if (price) refund = _prices.TryPay(*price);
  // Without a payment the loss is reported again, and the level stays lost.
  if (!refund) return ShootEvents({Loose(-1)});
  auto lose = [this](const auto&) {
    // The game may be gone by the time the refusal arrives, for example after a reconnect.
    if (!currentLevel()) return;
    _currentGameData->status = ShellGameStatus::lose;
    ShootEvents({Loose(-1)});
  };
  auto leave = [this](const auto&) {
    // Relies on the retry no longer counting as under way when onCommit runs. Otherwise FinishGame
    // would only set the flag again and return.
    if (_leavesWhenPaid) FinishGame({});
  };
  _purchases->Send(Retry, refund, RKShellGameRetryCommand{.level = _currentGameData->cur_level},
                   {.onCommit = {this, leave}, .onRollback = {this, lose}});
  // Play goes on before the server has answered; `lose` takes this back on a rollback. Here `win`
  // only means that the level isn't lost. Opened shells stay open, so the level isn't reported as
  // new.
  _currentGameData->status = ShellGameStatus::win;
  ShootEvents({LevelStarted(false, false)});
}

void ShellGameManager::FinishGame(Delegate<> onAnswered) {
  // Finishing now would remove the game while its retry is still being paid for. The retry's
  // commit callback finishes it later.
  _leavesWhenPaid = _purchases->isUnderWay(Retry);
  if (_leavesWhenPaid) return;
  if (!_currentGameData) return onAnswered();
  // Emptied before sending, so a second call finds no game and sends nothing. The callbacks work
  // on their own copies.
  const RKShellGameData game = *std::exchange(_currentGameData, std::nullopt);
  auto grant = [this, game, onAnswered](const auto&) {
    if (game.status != ShellGameStatus::lose) _rewards.HandleReward(game.stash);
    onAnswered();
  };
  auto takeUpAgain = [this, game, onAnswered](const auto&) {
    // Puts the game back only if no other data has come in meanwhile, so newer state isn't
    // overwritten.
    if (!_currentGameData) _currentGameData = game;
    UpdateNotification();
    onAnswered();
  };
  _purchases->Send(Prizes, {}, RKShellGameFinishCommand(),
                   {.onCommit = {this, grant}, .onRollback = {this, takeUpAgain}});
  UpdateNotification();
}

// ---- events

ShellGameEventPtr ShellGameManager::LevelChanging(bool startLevel) {
  // Needs a current level, which callers must check first. The level is copied into the event, so
  // shells opened later don't change events in the history.
  return Make<ShellLevelChanging>([&](auto& event) {
    event.toLevel = _currentGameData->cur_level;
    event.maxLevel = int32_t(_currentGameData->levels.size());
    event.startLevel = startLevel;
    event.levelData = *currentLevel();
  });
}

ShellGameEventPtr ShellGameManager::LevelStarted(bool isNewLevel, bool gameStart) {
  return Make<ShellLevelStarted>([&](auto& event) {
    event.levelData = *currentLevel();
    event.levelNumber = _currentGameData->cur_level;
    event.maxLevel = int32_t(_currentGameData->levels.size());
    event.isNewLevel = isNewLevel;
    event.gameStart = gameStart;
  });
}

ShellGameEventPtr ShellGameManager::Loose(int32_t shellIndex) {
  return Make<ShellLoose>([&](auto& event) {
    // Must be called while the lost level is still the current one.
    event.retryPrice = FirstOf(currentLevel()->retry_price);
    event.shellIndex = shellIndex;
  });
}

// A fresh event has isSuccessStart false, which is all that a failed start needs to say.
void ShellGameManager::ShootFailedStart() { ShootEvents({std::make_shared<ShellGameStared>()}); }

// All events must be made before the first one is raised: a listener may end the game and so remove its data.
void ShellGameManager::ShootEvents(const Events& events) {
  for (const ShellGameEventPtr& event : events) {
    // Added before it is raised, so that listeners find the event at the end of the history. The
    // loop runs over the caller's list, so a listener that clears the history doesn't disturb it.
    _gameEvents.push_back(event);
    CustomLog::Log(event->Print());
    onNewShellEvent.Shoot(event, _gameEvents);
  }
}

// ---- prices

std::optional<PriceContainer> ShellGameManager::GetGamePrice(DealType dealType) const {
  const ShellGameTemplate& prices = _library.template_();
  // Any other deal type has no price, and StartNewGame then reports a failed start.
  return dealType == DealType::deal_hard        ? FirstOf(prices.play_price_hard)
         : dealType == DealType::deal_guildcoin ? FirstOf(prices.play_price)
                                                : std::nullopt;
}

bool ShellGameManager::HasTokensToPlay() const {
  const std::optional<PriceContainer> price = GetGamePrice(DealType::deal_guildcoin);
  return price && _prices.CanPay(*price);
}

void ShellGameManager::UpdateNotification() {
  _dispatcher.DispatchCommand(
      UpdateNotificationCommand{.pattern = NotificationHelper::GetNameForEnoughArcadeTokens(),
                                .checkFunc = GameNotificationCheckFunc::EnoughArcadeTokensToPlay});
}

}  // namespace shell
