#pragma once

#include <memory>
#include <vector>

#include "core/events/TavrekEventWrapper.h"
#include "game/data/DealType.h"
#include "libs/base/Delegate.h"
#include "libs/base/Namespaces.h"

namespace shell {

struct ShellGameEvent;
using ShellGameEventPtr = std::shared_ptr<const ShellGameEvent>;

// The player's game of shells, whose rolls the server decides.
class IShellGameManager {
 public:
  virtual ~IShellGameManager() = default;

  // Raised with the new event, and with all events since StartNewGame.
  TavrekEventWrapper<const ShellGameEventPtr&, const std::vector<ShellGameEventPtr>&> onNewShellEvent;
  TavrekEventWrapper<> onShellOpened;  // the result of a roll has come; its events follow
  TavrekEventWrapper<> onRollRefused;  // the roll has no result

  virtual bool HasStartedGame() const = 0;
  // Raises events that show the game which the player has already begun.
  virtual void ContinueGame() = 0;
  virtual bool HasRewards() const = 0;
  virtual void StartNewGame(DealType dealType) = 0;
  // Returns false if no level is being played.
  virtual bool RollShell(int32_t visualPosition) = 0;
  virtual void PayForRetry() = 0;
  // Ends the game: unless it is lost, the player gets what he has won. `onAnswered`: the server has answered.
  // If a second try is still being paid, the game ends later, without `onAnswered`.
  virtual void FinishGame(Delegate<> onAnswered = {}) = 0;
  virtual bool HasTokensToPlay() const = 0;
};

}  // namespace shell
